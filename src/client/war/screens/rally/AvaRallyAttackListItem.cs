/*
 * Shows one member of a rally: role, name, heroes and troops, and either a link to the outpost or
 * the time of arrival. SetRowData fills the fixed labels, then lays heroes and troops out from top
 * to bottom and sets the row's height from where they end. UpdateState runs with every draw and
 * keeps the timer and the speed-up button current. The record is shared with the rally screen, so
 * a changed arrival time shows up here by itself.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Who is in a rally, with heroes and troops. The leader's outpost can be looked at, the own way there made shorter.</summary>
public sealed class AvaRallyAttackListItem : ListItem
{
    private const float ContentMargin = 10, BelowHead = 6;

    public Label lbFrame = null!, lbIcon = null!, lbRole = null!, lbPlayerName = null!, lbTroopsTotal = null!, lbTimer = null!, lbSeparator = null!, lbBelowHeroSeparator = null!;
    public SimpleButton btnOutpost = null!, btnSpeedUp = null!;
    /// <summary>What each name and each number looks like.</summary>
    public Label lbEntry = null!;
    /// <summary>Of the row, and of its two columns of names and numbers.</summary>
    public float minHeight, troopTypeWidth, troopAmountWidth, troopLabelHeight, leftColStart, rightColStart;

    private readonly List<Label> troopLabelList = [], heroLabelList = [];
    private AvaRallyDetailInfo.Player? cachedPlayer;
    /// <summary>
    /// The second and arrival time last written. UpdateState compares them, so the text is built
    /// once a second and not with every draw.
    /// </summary>
    private (long Now, long Arrival) shown;

    public override void Init()
    {
        base.Init();
        lbFrame.setBackground("square_black", TextureType.DECORATION);
        lbSeparator.setBackground("between line_list_small", TextureType.DECORATION);
        lbBelowHeroSeparator.setBackground("between line_list_small", TextureType.DECORATION);
        // Place and size come from the upper line; LayOutHeroes later moves only its Y.
        lbBelowHeroSeparator.rect = lbSeparator.rect;
        (btnSpeedUp.txt, btnSpeedUp.OnClick) = (Datas.getArString("Common.Speedup"), OnSpeedUpButton);
        btnOutpost.OnClick = () => AvaRallyAttackDetail.GoTo(cachedPlayer?.RallyAttack.StarterCoordX ?? 0, cachedPlayer?.RallyAttack.StarterCoordY ?? 0);
    }

    public override void SetRowData(object? data)
    {
        cachedPlayer = data as AvaRallyDetailInfo.Player;
        if (cachedPlayer is not { } player) return;
        var starts = player.Role == (int)AvaRallyDetailInfo.PlayerRole.Starter;
        (lbIcon.useTile, lbIcon.tile) = (true, TextureMgr.Instance.GeneralSpt.GetTile(AvaUtility.LeaderPicture(player.GeneralName, player.GeneralCityOrder)));
        lbRole.txt = Datas.getArString(starts ? "AVA.outpost_rallyattack_initiator" : "AVA.outpost_rallyattack_backer");
        lbPlayerName.txt = _Global.Plain(player.PlayerName);
        lbTroopsTotal.txt = $"{Datas.getArString("AVA.coop_ralllyinfo_troopsdonated")} {_Global.NumFormat(player.TroopCount)}";
        btnOutpost.txt = AvaRallyAttackDetail.Placed(Datas.getArString("Common.PlayerTile"), player.RallyAttack.StarterCoordX, player.RallyAttack.StarterCoordY);
        btnOutpost.SetVisible(starts);
        lbTimer.SetVisible(!starts);
        // Only backers travel to the leader, and only the player's own march can be sped up from
        // here.
        btnSpeedUp.SetVisible(!starts && player.PlayerId == Datas.Instance.tvuid());
        var end = lbSeparator.rect.Bottom + BelowHead;
        end += LayOutHeroes(player, end);
        // The labels start one margin below end, and another follows them. From 100, with five
        // units and labels 20 high, they start at 110, fill three lines and move end to 100 + 10 +
        // 60 + 10 = 180.
        end += ContentMargin + LayOut(troopLabelList, end + ContentMargin,
            player.Units.Select(unit => (Datas.getArString("unitName.u" + _Global.GetString(unit.Id)), _Global.NumFormat(unit.Count)))) + ContentMargin;
        rect.Height = lbFrame.rect.Height = Math.Max(minHeight, end);
        // Forgets the last state, so that a row given a new member within the same second is still
        // written.
        shown = default;
        UpdateState();
    }

    private float LayOutHeroes(AvaRallyDetailInfo.Player player, float start)
    {
        lbBelowHeroSeparator.SetVisible(player.Heros.Count > 0);
        // Runs even without heroes, because it also clears the names of the member shown before.
        var height = LayOut(heroLabelList, start, player.Heros.Select(hero => (new HeroInfo(0, 0) { Type = hero.TypeId }.Name, _Global.Level(hero.Level))));
        if (player.Heros.Count == 0) return 0;
        lbBelowHeroSeparator.rect.Y = start + ContentMargin + height;
        return height + ContentMargin + lbBelowHeroSeparator.rect.Height;
    }

    /// <summary>Names and numbers in two columns; returns their height.</summary>
    private float LayOut(List<Label> labels, float start, IEnumerable<(string Name, string Value)> entries)
    {
        labels.Clear();
        foreach (var (name, value) in entries)
        {
            var (column, line) = (labels.Count / 2 % 2, labels.Count / 4);
            var (x, y) = (column == 0 ? leftColStart : rightColStart, start + line * troopLabelHeight);
            labels.Add(Entry(_Global.GUIClipToWidth(lbEntry.mystyle, name, troopTypeWidth, "...", ":"), new(x, y, troopTypeWidth, troopLabelHeight)));
            labels.Add(Entry(value, new(x + troopTypeWidth, y, troopAmountWidth, troopLabelHeight)));
        }
        // Rounds up to whole lines: three entries are 6 labels, and (6 + 3) / 4 gives 2. No
        // entries give 0.
        return troopLabelHeight * ((labels.Count + 3) / 4);
    }

    private Label Entry(string text, RectF place)
    {
        var label = new Label();
        label.Wear(lbEntry.mystyle);
        (label.txt, label.rect) = (text, place);
        return label;
    }

    private void OnSpeedUpButton()
    {
        // The march is looked up at the press, as it may be gone by then; in that case a message
        // appears instead of the menu.
        if (cachedPlayer != null && GameMain.Ava.March.GetMarchById(cachedPlayer.MarchId) is { } march)
            MenuMgr.Instance.PushMenu("AvaSpeedUpMenu", AvaSpeedUp.Of(march), "trans_zoomComp");
        else ErrorMgr.Instance.PushError("", Datas.getArString("Common.CannotSpeedUp"));
    }

    private void UpdateState()
    {
        // The arrival time is compared too, so a speed-up shows at once and not only with the next
        // second.
        if (cachedPlayer is not { } player || shown == (GameMain.unixtime, player.ArrivalTime)) return;
        shown = (GameMain.unixtime, player.ArrivalTime);
        if (lbTimer.visible)
            lbTimer.txt =
                $"{Datas.getArString("AVA.outpost_troopsmovement_arrivingtime")} <color=white>{_Global.timeFormatStr(Math.Max(0, player.ArrivalTime - GameMain.unixtime))}</color>";
        // Speeding up is possible only while the troops are on their way and the rally hasn't
        // left.
        if (btnSpeedUp.visible) btnSpeedUp.EnableGreenButton(!player.HasArrived && !player.RallyAttack.HasLeft);
    }

    public override void DrawItem()
    {
        UpdateState();
        foreach (var part in (ReadOnlySpan<Label>)[lbFrame, lbIcon, lbRole, lbPlayerName, lbTroopsTotal, lbTimer, lbSeparator]) part.Draw();
        btnOutpost.Draw();
        btnSpeedUp.Draw();
        foreach (var label in heroLabelList) label.Draw();
        lbBelowHeroSeparator.Draw();
        foreach (var label in troopLabelList) label.Draw();
    }
}
