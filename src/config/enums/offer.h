/*
 * Numbers the choices for sidebar and special ads, sidebar messages and buttons.
 */
#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class ESideBarAdType { DoubleIncome = 1, DoubleSpeed, VehicleSpeed, UnloadSpeed };
const EnumType& TypeOf(ESideBarAdType);

enum class ESpecialAdType { Engineer = 1 };
const EnumType& TypeOf(ESpecialAdType);

// Counts from 0, so Engineer is 2 here but 1 in ESpecialAdType.
enum class ESideBarInformationType { Money = 0, Gem, Engineer, News };
const EnumType& TypeOf(ESideBarInformationType);

enum class BtnType { Close = 0, Get, GetAndAd, Ad };
const EnumType& TypeOf(BtnType);

}  // namespace Corvane
