using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Asks what makes the current city strong. The answer is not looked at.</summary>
public sealed class ShowSkiiController
{
    /// <summary>The running game's controller; a restart of the game makes a new one.</summary>
    public static ShowSkiiController instance() => Stage.Current.One<ShowSkiiController>();

    public void GetShowSkills() => VeskNet.shortRequest("showSkill.php", new Form { { "cityId", GameMain.Instance.getCurCityId() } }, _ => { },
        error => ErrorMgr.Instance.PushError("", error.ElementAtOrDefault(0) ?? ""));
}
