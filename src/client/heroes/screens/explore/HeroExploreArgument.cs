using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Places on the canvas, and times in seconds.</summary>
public sealed class HeroExploreArgument : ICopied
{
    public int npcSpeakCount = 3;
    /// <summary>Where the frame of each thing appears, where it goes next, and where it stays.</summary>
    public Vector2[] itemStart = [], itemNext = [], itemEnd = [];
    public float itemAlphaTipsDelay = 1;
    /// <summary>The places on the map, in another order at each visit.</summary>
    public Vector2[] explorePos = [];
    /// <summary>How far a chest stands from its place.</summary>
    public Vector2 boxPosOffset;
    /// <summary>Where a thing is shown before it flies to its slot.</summary>
    public Vector2 itemCenter;
    public Vector2 arrowFromPos, arrowToPos;
    public float arrowSpeed = 0.5f;
    public Vector2 handFromPos, handToPos;
    public float handSpeed = 0.4f, handInterval = 4;
    public int heroSpeakCount = 1;
    public float heroSpeakInterval = 6;
}
