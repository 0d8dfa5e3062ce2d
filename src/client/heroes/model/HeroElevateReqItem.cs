namespace Highmarch.Client.Models;

/// <summary>An item that an elevation takes, and how many the player had when he was asked.</summary>
public sealed record HeroElevateReqItem(int ID, int ReqNum, int CurNum);
