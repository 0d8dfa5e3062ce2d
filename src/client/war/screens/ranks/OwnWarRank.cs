/*
 * Lays out the row that shows the player's own place under a war ranking. A subclass stores its
 * data and calls Fill, which shows the row at once or after the alliance info has been fetched.
 * Show then sets what is common, the tip, the flag and which labels are seen, and hands over to
 * ShowRest for the rest. Draw calls KeepUp before it paints, and ShowNow runs Fill again.
 */
namespace Highmarch.Client;

/// <summary>The own place below a ranking of the war. Who has no alliance reads that it takes one.</summary>
public abstract class OwnWarRank : UIObject
{
    protected const string None = "---";

    public Label l_Background = null!, l_Rank = null!, l_Score = null!, l_AllianceName1 = null!, l_World = null!, l_PlayerName = null!, l_AllianceName2 = null!, l_Tip = null!;
    public Label? l_language;
    public AllianceEmblem emblem = null!;

    protected static string OwnName => GameMain.Instance.getUserName();
    protected static string OwnAlliance => Alliance.Instance.MyAllianceName();

    public override void Init()
    {
        base.Init();
        if (l_Background.Background == null) l_Background.setBackground("ui_hero_tiao", TextureType.DECORATION);
        l_Tip.txt = Datas.getArString("AVA.leaderboard_noalliancenote");
        l_Tip.SetVisible(false);
        JustShown();
    }

    /// <summary>At once, or as soon as it is known whether the player has an alliance.</summary>
    protected void Fill()
    {
        JustShown();
        if (Alliance.Instance.hasGetAllianceInfo) Show();
        else Alliance.Instance.reqAllianceInfo(() =>
        {
            // The answer may come after the row is gone, and then nothing is written.
            if (Alive) Show();
        });
    }

    /// <summary>He may be put out of his alliance while he reads.</summary>
    protected override object?[] Now => [Alliance.Instance.MyAllianceId()];

    protected override void ShowNow() => Fill();

    private void Show()
    {
        // An alliance number below 1 means that the player has none.
        var alone = Alliance.Instance.MyAllianceId() < 1;
        l_Tip.SetVisible(alone);
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_Rank, l_Score, l_language]) part?.SetVisible(!alone);
        // These four labels start hidden, so ShowRest has to show the ones it fills; otherwise a
        // ruler's name could stay on after a turn to alliances.
        foreach (var part in (ReadOnlySpan<UIObject>)[l_AllianceName1, l_World, l_PlayerName, l_AllianceName2]) part.SetVisible(false);
        emblem.Data = AllianceEmblemMgr.instance.playerAllianceEmblem;
        emblem.SetVisible(!alone && emblem.Data != null);
        ShowRest(alone);
    }

    /// <summary>What only this ranking tells.</summary>
    protected abstract void ShowRest(bool alone);

    /// <summary>
    /// Ranks below least read "---": with least 1 a rank of 0 does, with least 0 it is shown as 0.
    /// </summary>
    protected void ShowPlace(long rank, string score, int language, int least)
    {
        (l_Rank.txt, l_Score.txt) = (rank < least ? None : _Global.GetString(rank), score);
        l_language?.setBackground(AllianceLanguageItem.FlagOf(language), TextureType.ALLIANCELANGUAGE);
    }

    protected void ShowRuler()
    {
        l_PlayerName.SetTextClip(OwnName);
        l_AllianceName2.SetTextClip(OwnAlliance);
        l_PlayerName.SetVisible(true);
        l_AllianceName2.SetVisible(true);
    }

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        Engine.Gui.Current.BeginGroup(rect);
        DrawParts();
        Engine.Gui.Current.EndGroup();
    }

    protected virtual void DrawParts()
    {
        foreach (var part in (ReadOnlySpan<Label?>)[l_Background, l_Rank, l_language, l_PlayerName, l_AllianceName1, l_AllianceName2, l_World]) part?.Draw();
        emblem.Draw();
        l_Score.Draw();
        l_Tip.Draw();
    }
}
