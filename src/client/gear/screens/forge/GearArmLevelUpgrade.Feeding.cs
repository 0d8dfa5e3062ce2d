using Highmarch.Engine;

namespace Highmarch.Client;

// A piece is fed, maybe after a question; the ring fills up to each place that opens, and goes on.
public sealed partial class GearArmLevelUpgrade
{
    private const double LongestWait = 15, FlashSeconds = 1.5;
    private static readonly double ringSeconds = 1 / Math.Sqrt(Math.PI);

    /// <summary>A part of the ring's way, and the place that opens at its end, -1 for none.</summary>
    private readonly record struct Step(int From, int To, int Opens);

    private readonly Queue<Step> way = [];
    /// <summary>The server was asked and has not answered yet.</summary>
    private bool waits;
    private double waited, time;
    private bool isOpening;
    private int learned;

    private bool IsLearning => way.Count > 0;

    private void Feed()
    {
        if (carried?.dragedItem is not GearScrollViewItem { TheArm: { } food } || Current is not { } arm) return;
        if (waits || IsLearning || food == arm) GoBack();
        else if (!armPanel.CanEat())
        {
            GoBack();
            singleTip.setInfoContent(Datas.getArString("Gear.EquipmentNoAttributPopDesc"));
            singleTip.Show();
        }
        else if (!WillReConsider(food) || NewFteMgr.Instance.IsDoingFte) Commit(arm, food);
        else
        {
            PutBack();
            Ask(() => Commit(arm, food));
        }
    }

    /// <summary>Whether the player is asked first, because the piece is worth too much to be fed by mistake.</summary>
    private static bool WillReConsider(Arm food) =>
        food.IsRaised || Gear.GetTotalArmRare(food) >= Gear.RareTotal;

    private static void Ask(Action feed) =>
        MenuMgr.Instance.Ask(new(Datas.getArString("Gear.UseGearPopDesc"), feed) { CanClose = false, Shape = QuestionShape.High });

    /// <summary>While the player was asked the whole state may have come anew, or one of the two may have gone.</summary>
    private void Commit(Arm arm, Arm food)
    {
        if (waits || Current?.PlayerID != arm.PlayerID || Gear.GearWeaponry.GetArm(arm.PlayerID) == null
            || Gear.GearWeaponry.GetArm(food.PlayerID) is not { IsArmed: false, Locked: false }) return;
        (waits, waited) = (true, 0);
        NewFteMgr.Instance.OnTraceDragDropDone(carried?.dragedItem, "Scroll");
        var disc = armPanel.centerFore.rect.Moved(armPanel.rect.Position).Center;
        carried?.FlyTo(new(disc.X, disc.Y, 0, 0), () => carried = null);
        GearNet.Instance.knightGearUnlockSkill(arm.PlayerID, [food.PlayerID]);
        armSelect.UpdateCurrent();
    }

    /// <summary>The server has taken it; the piece itself is told afterwards.</summary>
    private void OnUnLockOK(int id, int old, int experence)
    {
        waits = false;
        if (Current is not { } arm || id != arm.PlayerID) return;
        Rise(floating, Datas.getArStringWithParams("Gear.EquipmentEXPPlus", experence - old), armPanel.centerFore.rect.Moved(armPanel.rect.Position));
        StopLearning();
        learned = experence;
        var levels = armPanel.LevelExperence;
        if (old < experence)
        {
            foreach (var place in armPanel.GetLevelUpIndex(old, experence))
            {
                way.Enqueue(new(Math.Max(levels[place], old), levels[place + 1], place));
                if (arm.belongFteId <= 0) WYXPlayer.Instance.setMight(WYXPlayer.Instance.getMight() + Gear.GetArmLvMight(arm.GDSID, place + 1));
            }
            if (armPanel.GetLevelUpIndex(experence, int.MaxValue) is [var next, ..]) way.Enqueue(new(Math.Max(levels[next], old), experence, -1));
        }
        if (IsLearning) SoundMgr.Instance.PlayRelativeToGear("WYX_3_ExpIncrease_v01");
    }

    private void OnUnLockNotOK(string[] told)
    {
        waits = false;
        armSelect.UpdateCurrent();
    }

    private static void Rise(FloatingLabel label, string text, RectF over)
    {
        label.txt = text;
        label.mystyle.Normal.TextColor = gain;
        label.BackRect = new(over.X, over.Center.Y, over.Width, 20);
        label.Begin();
    }

    private void UpdateLearning()
    {
        if (waits && (waited += Stage.Current.Clock.Delta) > LongestWait) waits = false;
        if (!way.TryPeek(out var step)) return;
        time += Stage.Current.Clock.Delta;
        if (!isOpening)
        {
            var part = Math.Min(1, Math.PI * time * time);
            armPanel.OnExperenceChanged((int)(step.From + (step.To - step.From) * part));
            if (part < 1) return;
            if (step.Opens >= 0)
            {
                isOpening = true;
                Open(step.Opens);
            }
        }
        if (isOpening && time < ringSeconds + FlashSeconds) return;
        way.Dequeue();
        (time, isOpening) = (0, false);
        if (way.Count == 0) StopLearning();
    }

    /// <summary>The panel shows what was learned, whether all of the way was seen or not.</summary>
    private void StopLearning()
    {
        way.Clear();
        (time, isOpening) = (0, false);
        foreach (var light in lights) light.SetVisible(false);
        if (armPanel.TheArm != null && armPanel.TheArm == Current && learned > 0) armPanel.OnExperenceChanged(learned);
        learned = 0;
    }
}
