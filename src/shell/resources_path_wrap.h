#pragma once

// The asset keys that several features share. Keys of one screen only stand in its own code.
namespace Corvane::ResourcesPathWrap {

// Texts and hints that pop up
inline constexpr const char* RTextSettings = "RText Settings";
inline constexpr const char* ItemPriceText = "ItemPriceText";
inline constexpr const char* LikeCombo = "点赞Combo信息";
inline constexpr const char* GuideUI = "GuideUI";
inline constexpr const char* GuideUIThreeD = "GuideUIThreeD";
inline constexpr const char* ESGuideArrowLine = "ES_GuideArrowLine";

// Things in the world
inline constexpr const char* ThreeDCanvas = "3DCanvas";
inline constexpr const char* ProducerUpgrade3DView = "生产者全局升级界面";
inline constexpr const char* Illustrated = "图鉴物体";
inline constexpr const char* IllustratedPeople = "图鉴小人";

// Sounds
inline constexpr const char* BGM = "背景音乐";
inline constexpr const char* MoneySound = "钱音效";
inline constexpr const char* UpgradeSound = "升级音效";

// Effects
inline constexpr const char* MoneyVfx = "钱特效";
inline constexpr const char* ProducerStarVfx = "升星特效";
inline constexpr const char* UIFlyBpPoint = "UIFlyBPPoint";
inline constexpr const char* UIFlyContainer = "UIFlyContainer";
inline constexpr const char* IllustratedFly = "飞图鉴";

// Reward widgets
inline constexpr const char* ESGetRewardItem = "ES_GetRewardItem";
inline constexpr const char* ESGetRewardBpItem = "ES_GetRewardBpItem";
inline constexpr const char* ESGetRewardItemAchievement = "ES_GetRewardItemAchievement";

// Pictures
inline constexpr const char* MoneySpritePath = "T_Money";
inline constexpr const char* GemSpritePath = "T_Gem";
inline constexpr const char* CoinSpritePath = "T_Coin";
inline constexpr const char* AdTicketSpritePath = "T_AdTicket";
inline constexpr const char* CardSpritePath = "TY_Card";
inline constexpr const char* StarSprite = "T_获得界面_周边星星";
inline constexpr const char* IllustratedIcon = "TJJM_CollectIcon";
inline constexpr const char* ContainerImagePathFormat = "Ship_Container_{0}";  // colour
inline constexpr const char* ShipImagePathFormat = "Ship_{0}_{1}";             // colour, number of containers

// Nobody asks for these yet; the last two lead to no template.
inline constexpr const char* UIFlyStar = "UIFlyStar";
inline constexpr const char* ESMainOrderItem = "ES_MainOrderItem";
inline constexpr const char* CargoHubUpgrade3DView = "货仓全局升级界面";
inline constexpr const char* SpecialOrderInfo3DView = "特殊订单信息界面";

// No asset: what a window plays when it closes.
inline constexpr const char* UICloseAnim = "Close";

}  // namespace Corvane::ResourcesPathWrap
