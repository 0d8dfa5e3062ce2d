using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place of the flame that the player has touched.</summary>
/// <param name="SkillIndex">The skill that belongs to it; -1 for none.</param>
/// <param name="Rect">Where its screen opens.</param>
public sealed record FlamePlace(int PositionIndex, int SkillIndex = -1, RectF? Rect = null);
