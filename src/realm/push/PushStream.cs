namespace Highmarch.Realm;

/// <summary>The kinds of news that the push socket carries.</summary>
public enum PushStream { Tournament, AllianceBoss, AllianceWar, Rally, WorldBoss, March, Map, ResourceTile }
