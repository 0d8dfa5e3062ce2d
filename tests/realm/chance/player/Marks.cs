namespace Highmarch.Realm.Tests.Chance;

/// <summary>What both sides must tell alike once all is quiet: a static method that takes the <see cref="Wanderer"/> and returns (mine, theirs).</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class BothAttribute : Attribute;

/// <summary>Something that a player does on the game's screens from beginning to end: a static method that takes the <see cref="Wanderer"/>
/// and returns false when he can't do it now.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class DeedAttribute : Attribute
{
    /// <summary>Whether it takes <see cref="Wanderer.Other"/>.</summary>
    public bool ForTwo { get; init; }
}
