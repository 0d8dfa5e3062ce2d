using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A prize: in the strip, where a press tells what it is, or on its way there.</summary>
public sealed class RewardListItem : UIObject
{
    private const float SlideTime = 0.2f, Landing = 0.8f;
    /// <summary>The places and times of a prize's way: it drops out of the monster, shows itself, and flies to its place.</summary>
    private const float DropFrom = 380, ShowY = 550, StripY = 640, DropTime = 0.3f, ShowTime = 0.15f, FlyTime = 0.3f, GoneAfter = 0.1f;

    public Label icon = null!, countText = null!, gemLevel = null!;
    public Button btnSelect = null!;

    private (int Item, int Count) reward;
    private Tween x, y, drop;
    private bool flies;

    public int Item => icon.isVisible() ? reward.Item : 0;
    /// <summary>The prize has flown to its place, and this row is no longer needed.</summary>
    public bool IsGone { get; private set; }

    /// <param name="later">It shows when the flying one has landed.</param>
    public void SetRowData((int Item, int Count) reward, bool later)
    {
        this.reward = reward;
        btnSelect.OnClick = DetailedInfo;
        Cancel();
        if (later) After(Landing, setd);
        else setd();
        foreach (var part in (Label[])[icon, gemLevel, countText]) part.SetVisible(!later);
    }

    /// <summary>Tells what it is, once there is something to see.</summary>
    public void DetailedInfo()
    {
        if (Item > 0) OnClick?.Invoke();
    }

    private void setd()
    {
        (icon.useTile, icon.tile) = (true, reward.Item == Constant.ItemId.MonsterGems ? TextureMgr.Instance.IconSpt.GetTile("gems1")
            : TextureMgr.Instance.LoadTileOfItem(reward.Item));
        (gemLevel.useTile, gemLevel.tile) = (true, GearRules.IsStone(reward.Item) ? TextureMgr.Instance.ElseIconSpt.GetTile("gearstone_" + Text(reward.Item % 10 + 1)) : null);
        countText.txt = "x" + _Global.NumSimlify(reward.Count);
        icon.SetVisible(true);
        countText.SetVisible(true);
        gemLevel.SetVisible(gemLevel.tile != null);
    }

    /// <summary>Puts the prize so many places left of the strip's beginning.</summary>
    public void InitPosition(int place, float step) => SlideTo(-place * step, 0);

    /// <summary>Moves on along the strip.</summary>
    public void TweenPositionBegin(float offset) => SlideTo(x.To + offset, SlideTime);

    private void SlideTo(float to, float seconds)
    {
        x = new(rect.X, to, seconds);
        if (seconds == 0) rect.X = to;
    }

    public void InitTweenPosition(float startX, float endX)
    {
        flies = true;
        drop = new(DropFrom, ShowY, DropTime);
        x = new(startX, endX, FlyTime, DropTime + ShowTime);
        y = new(ShowY, StripY, FlyTime, DropTime + ShowTime);
        setXY(startX, DropFrom);
        After(DropTime + ShowTime + FlyTime + GoneAfter, () => IsGone = true);
    }

    public override void Update()
    {
        x.Step();
        rect.X = x.Value;
        if (!flies) return;
        drop.Step();
        y.Step();
        rect.Y = drop.Done ? y.Value : drop.Value;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[icon, gemLevel, countText, btnSelect]) part.Draw();
        Gui.Current.EndGroup();
    }
}
