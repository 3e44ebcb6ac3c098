#pragma once

#include "host/base/task.h"
#include "host/scene/node.h"

// What the game does with the camera. Positions are world positions of what then is in the middle of the picture.
namespace Corvane::CameraHelper {

void SetPosition(Host::Vec3 position);   // at once
void MovePosition(Host::Vec3 position);  // glides there
// In half a second, also out of the range; the hand should not move the camera meanwhile.
Host::Task<> SetPositionWithTime(Host::Vec3 position);
Host::Vec3 GetCurrentPosition();
bool IsInSight(Host::Vec3 place, float margin);  // without so much of the screen at each edge
void SetFollowTarget(Host::Node target);         // none: no more

void SetSpeed(float speed);  // world units for a finger's way over the whole screen
void SetSize(float size);    // half the height seen; at once
void MoveSize(float size);   // glides
float GetCurSize();
bool MoveMinSize();  // false: it is there already
bool MoveMaxSize();  // the same

void RefreshRange(float minX, float maxX, float minY, float maxY, float minSize, float maxSize);
void CanMove(bool canMove);  // by the player's hand

bool IsWindowOpen();  // over the game, which then stands still

void AddToCameraDisplayObject(Host::Node node);  // shown only while the camera is at its height

}  // namespace Corvane::CameraHelper
