namespace Highmarch.Realm.Tests.Chance;

/// <summary>An order that a player may give at any moment, as its screen does: a static method that takes the <see cref="ChanceGame"/>
/// and returns false when it can't be given now.</summary>
/// <param name="endpoint">What it asks: now and then that answer is lost.</param>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class OrderAttribute(string endpoint) : Attribute
{
    public string Endpoint { get; } = endpoint;
}

/// <summary>What both sides must tell alike once all is quiet: a static method that takes the <see cref="ChanceGame"/> and returns (mine, theirs).</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class BothAttribute : Attribute;

/// <summary>Something that a player does on the game's screens from beginning to end: a static method that takes the <see cref="Wanderer"/>
/// and returns false when he can't do it now.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class DeedAttribute : Attribute;
