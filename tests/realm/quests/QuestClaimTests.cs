using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A new ruler does what the main screen says, and is paid for it.</summary>
public sealed class QuestClaimTests : IDisposable
{
    private const int Home = 101, Plot = 10;

    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    private static MissionBalloon Balloon => MenuMgr.Instance.mainChrom!.missionBalloon!;

    [Fact]
    public void TheFirstGoalIsToldDoneAndPaidAlsoAfterARestart()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // The academy stands from the beginning.
        Assert.Equal((true, Datas.getArString("questObjectives.q1111"), true), (Balloon.visible, Balloon.balloon!.txt, Balloon.buttonClaim!.visible));
        Balloon.buttonClaim!.OnClick!();
        game.Until("the next goal", () => Balloon.balloon!.txt == Datas.getArString("questObjectives.q1051"));
        Assert.False(Balloon.buttonClaim!.visible);
        Building.Instance.buildAction(Constant.Building.VILLA, 0, Plot);
        game.Until("the cottage", () => Building.Instance.getMaxLevelForType(Constant.Building.VILLA, Home) == 1);
        game.Until("the reward on the balloon", () => Balloon.buttonClaim!.visible);
        Balloon.buttonClaim!.OnClick!();
        game.Until("the next goal", () => Balloon.balloon!.txt == Datas.getArString("questObjectives.q6010"));
        Same();
        game.Restart();
        Assert.Equal((Datas.getArString("questObjectives.q6010"), false), (Balloon.balloon!.txt, Balloon.buttonClaim!.visible));
        Same();
        Assert.Empty(game.Faults);
    }

    /// <summary>The realm has paid. The player doesn't care to ask again, and is told the next goal all the same.</summary>
    [Fact]
    public void AClaimWhoseAnswerWasLostIsNotOfferedAgain()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Realm.Troubles.Make("quest.php", Trouble.CutShort);
        Balloon.buttonClaim!.OnClick!();
        game.Until("the question", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        ErrorMgr.Instance.m_errorDialog.OnCloseClick();
        game.Until("the next goal", () => Balloon.balloon!.txt == Datas.getArString("questObjectives.q1051"), 60);
        Same();
    }

    /// <summary>Both sides hold the same items and gems.</summary>
    private void Same()
    {
        Assert.Equal((realm.Player.Items(1), realm.Player.Gems()), (MyItems.Instance.countForItem(1), (long)GameMain.Instance.getPlayerGems()));
        Assert.Equal(realm.Player.Level(), GameMain.Instance.getPlayerLevel());
    }
}
