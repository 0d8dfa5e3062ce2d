/*
 * Reads a whole vector from a scene object, replaces or shifts one component and writes the whole
 * vector back, so the other two keep the values just read. Nothing is stored here, and each call
 * stands alone: changing two axes takes two reads and two writes.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Changes one coordinate of an object's place or size.</summary>
public static class TransformExtensions
{
    public static void SetPositionX(this SceneObject t, float x) => t.Position = t.Position with { X = x };
    public static void SetPositionY(this SceneObject t, float y) => t.Position = t.Position with { Y = y };
    public static void SetPositionZ(this SceneObject t, float z) => t.Position = t.Position with { Z = z };

    /// <summary>
    /// Works on LocalPosition, not Position, so a number meant for one must not be handed to the
    /// other.
    /// </summary>
    public static void SetLocalPositionX(this SceneObject t, float x) => t.LocalPosition = t.LocalPosition with { X = x };
    public static void SetLocalPositionY(this SceneObject t, float y) => t.LocalPosition = t.LocalPosition with { Y = y };
    public static void SetLocalPositionZ(this SceneObject t, float z) => t.LocalPosition = t.LocalPosition with { Z = z };

    /// <summary>
    /// Adds to the present value, so repeated calls add up: from (1, 2, 3), a deltaX of 5 gives (6,
    /// 2, 3), then (11, 2, 3). A negative delta moves back.
    /// </summary>
    public static void IncrementPositionX(this SceneObject t, float deltaX) => t.Position += new Vector3(deltaX, 0, 0);
    public static void IncrementPositionY(this SceneObject t, float deltaY) => t.Position += new Vector3(0, deltaY, 0);
    public static void IncrementPositionZ(this SceneObject t, float deltaZ) => t.Position += new Vector3(0, 0, deltaZ);

    public static void IncrementLocalPositionX(this SceneObject t, float deltaX) => t.LocalPosition += new Vector3(deltaX, 0, 0);
    public static void IncrementLocalPositionY(this SceneObject t, float deltaY) => t.LocalPosition += new Vector3(0, deltaY, 0);
    public static void IncrementLocalPositionZ(this SceneObject t, float deltaZ) => t.LocalPosition += new Vector3(0, 0, deltaZ);

    /// <summary>
    /// Replaces the factor instead of multiplying it: passing 2 twice leaves 2, not 4.
    /// </summary>
    public static void SetLocalScaleX(this SceneObject t, float x) => t.LocalScale = t.LocalScale with { X = x };
    public static void SetLocalScaleY(this SceneObject t, float y) => t.LocalScale = t.LocalScale with { Y = y };
    public static void SetLocalScaleZ(this SceneObject t, float z) => t.LocalScale = t.LocalScale with { Z = z };
}
