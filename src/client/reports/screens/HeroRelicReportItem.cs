/*
 * Draws one relic place of a hero and can write that relic's details on a sheet handed to it. Show
 * stores the relic's data, and Kind, Tier, IsEmpty and Tell read it from there. So Show has to run
 * before the others say anything about a new relic.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place for a relic, as it was in a battle.</summary>
public sealed class HeroRelicReportItem : UIObject
{
    private const int PlainSkills = 3;
    private const float Hundredths = 100;

    public Button relicBack = null!;
    public RelicFace face = null!;

    private HashObject? relic;

    public bool IsEmpty => relic == null;
    public int Kind => _Global.INT32(relic?["relicTypeId"]);
    public int Tier => _Global.INT32(relic?["tier"]);

    public void Show(HashObject? told)
    {
        // Stored before the face is shown, because Kind and Tier read it. With null the face is
        // hidden, while Draw still paints the back.
        relic = told;
        face.SetVisible(told != null);
        if (told != null) face.Show(HeroRelicManager.Instance.GetRelicImageName(Kind), _Global.INT32(told["level"]), Tier);
    }

    /// <summary>Writes the relic's name and all its skills on a sheet.</summary>
    public void Tell(RelicSheet sheet)
    {
        if (relic == null) return;
        var (main, worth) = (_Global.INT32(relic["mainSkill"]), _Global.INT32(relic["mainSkillInfo"]));
        // Main skills numbered above 3 hold hundredths: 250 is told as 2.5 for skill 4, but as 250
        // for skill 3.
        sheet.Show(Datas.getArString("relicName.r" + Text(Kind)), Datas.GetFormattedString("relicMainDesc.r" + Text(main), main > PlainSkills ? worth / Hundredths : worth),
            [.. Enumerable.Range(1, sheet.deputies.Length).Select(place => relic[$"deputySkill{Text(place)}Info"]).Select(Describe)]);
    }

    private static string Describe(HashObject? skill) =>
        _Global.GetString(skill?["desc"]) is { Length: > 0 } text ? Datas.GetFormattedString(text, _Global.INT32(skill!["val"]) / Hundredths) : "";

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        relicBack.Draw();
        face.Draw();
        Gui.Current.EndGroup();
    }
}
