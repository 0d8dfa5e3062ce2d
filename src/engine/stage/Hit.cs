using System.Numerics;

namespace Highmarch.Engine;

/// <summary>The top-most object under a screen point, where it was hit, and how far from the camera.</summary>
public readonly record struct Hit(SceneObject Object, Vector3 Point, float Distance);
