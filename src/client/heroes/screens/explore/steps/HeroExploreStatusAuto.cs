/*
 * Lights the fires in the cave without any rubbing. Enter draws how many there will be, Update
 * adds one about every half second, and one step after the last it hands over to Timeout. The
 * count goes to the cave through SetSpeed; HeroExploreStatusWait later asks the cave for its speed
 * and sends that to the realm.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The orb lights the fires itself: how many is luck.</summary>
public sealed class HeroExploreStatusAuto(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    private const float Between = 0.5f;

    /// <summary>Of a hundred games so many end with one fire, with two at most, and so on.</summary>
    private static readonly int[] chances = [10, 20, 40, 65, 85, 100];

    private int fireCount, count;
    private bool isStartAuto;
    private float elapseTime;

    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Auto;
    protected override IEnumerable<UIObject> Parts => [.. Seer, .. Time, control.autoButton, control.autoHelpButton];

    /// <summary>
    /// Takes the first chance above the drawn number: 9 gives 1 fire, 10 gives 2, 99 gives 6. From
    /// 100 on none is found and the result would be 0, so Enter draws from 1 to 99.
    /// </summary>
    public static int Fires(int drawn) => 1 + Array.FindIndex(chances, chance => chance > drawn);

    public override void Enter()
    {
        control.gameProgressText.txt = Seconds(0);
        control.gameProgress.Init(0, GameTime * 1000);
        (count, elapseTime, isStartAuto, fireCount) = (0, 0, true, Fires(Random.Shared.Next(1, 100)));
    }

    public override void Update()
    {
        if (!isStartAuto) return;
        elapseTime += Stage.Current.Clock.Delta;
        var grows = elapseTime >= Between;
        if (grows) (count, elapseTime) = (count + 1, 0);
        // With three fires the count reaches 4 after about two seconds. It is set back to 3, so
        // the cave keeps the drawn number and no fourth fire is played.
        if (count > fireCount)
        {
            (count, isStartAuto, grows) = (fireCount, false, false);
            main.ChangeStatus(HeroExploreStatusType.Timeout);
        }
        Cave?.SetSpeed(count);
        if (grows) Cave?.PlayAutoFire();
    }

    public override void Leave() => FadeIn(control.blackPanel, control.npcHandTips);
}
