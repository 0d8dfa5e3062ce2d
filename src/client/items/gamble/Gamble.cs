using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the server tells of the witch's game.</summary>
public sealed class Gamble
{
    /// <summary>The token that pays for a round.</summary>
    public const int IID = Constant.ItemId.WizardsToken;

    public static Gamble Instance => Stage.Current.One<Gamble>();

    /// <summary>An event runs, as the player's state told last.</summary>
    public bool HasActivity { get; private set; }

    public void init(HashObject seed) => HasActivity = _Global.INT32(seed["magicalBoxHasEvent"]) == 1;
    public void updateActivity(HashObject told) => HasActivity = _Global.INT32(told) == 1;

    public void getSeniorGambleSetting(Action<SeniorGambleInfor> callback, Action<string, string> errorCallback) => VeskNet.reqSeniorGambleSetting(
        reply => callback(SeniorGambleInfor.parser(reply["data"] ?? [])),
        errors => errorCallback(errors.ElementAtOrDefault(0) ?? "", errors.ElementAtOrDefault(1) ?? ""));
}
