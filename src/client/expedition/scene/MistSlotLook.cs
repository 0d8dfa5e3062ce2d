namespace Highmarch.Client;

/// <summary>How a point of the expedition's map looks.</summary>
/// <param name="IsEmpty">Nothing stands there any more, though the point is still of its kind.</param>
internal readonly record struct MistSlotLook(
    bool IsShown, MistExpeditionMapSlotStateType State = MistExpeditionMapSlotStateType.Forbid, MistExpeditionMapSlotEventType Event = MistExpeditionMapSlotEventType.None,
    bool IsEmpty = false, bool Flag = false, bool Arrow = false, bool Reward = false);
