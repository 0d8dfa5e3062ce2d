namespace Highmarch.Client;

/// <summary>The steps of an exploration.</summary>
public enum HeroExploreStatusType { Load, Teach, Ready, Help, Play, Timeout, Wait, ShowFirst, ShowNext, ShowLast, Normal, Flag, Auto }
