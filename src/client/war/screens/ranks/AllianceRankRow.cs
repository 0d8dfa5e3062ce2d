namespace Highmarch.Client;

/// <summary>An alliance in a ranking of the war: its flag, its world, its language, and by how much it has risen or fallen.</summary>
public abstract class AllianceRankRow : WarRankRow
{
    public Label l_World = null!, l_ScoreDiff = null!;
    public Label? l_language;
    public AllianceEmblem emblem = null!;

    /// <param name="flag">Null leaves the flag that was there.</param>
    protected void Show(int rank, string name, string world, string score, int language, AllianceEmblemData? flag)
    {
        ShowMedal(rank);
        (l_World.txt, l_Score.txt) = (world, score);
        l_Name.SetTextClip(name);
        l_language?.setBackground(AllianceLanguageItem.FlagOf(language), TextureType.ALLIANCELANGUAGE);
        if (flag != null) emblem.Data = flag;
    }

    protected void ShowChange(long change, bool known = true)
    {
        l_ScoreDiff.SetVisible(known && change != 0);
        l_ScoreDiff.txt = (change > 0 ? "+" : "") + _Global.GetString(change);
        l_ScoreDiff.SetNormalTxtColor(change > 0 ? FontColor.Green : FontColor.Red);
    }

    public override void Draw()
    {
        if (!visible) return;
        Engine.Gui.Current.BeginGroup(rect);
        DrawDefaultBtn();
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_bg, l_Rank, l_Name, l_World, l_Score, l_language, l_ScoreDiff]) part?.Draw();
        emblem.Draw();
        Engine.Gui.Current.EndGroup();
    }
}
