using System.Globalization;

namespace Highmarch.Realm;

// Skills that pieces get by chance.
internal sealed partial class GearStore
{
    /// <summary>Fills the places for skills that the piece's tier opens.</summary>
    public void Awaken(HashObject piece)
    {
        var open = tables.Get<GDS_Gear>().GetSlotCount(piece.Int("gid"), piece.Int("tier"));
        foreach (var (_, skill) in piece.Children("s"))
            if (skill.Int("p") <= open && skill.Int("i") == NoSkill) skill.Set(Draw(piece, skill.Int("p")), "i");
    }

    /// <summary>A skill for a place, from 1, by the weights of the tier; none that the piece has already, and none of a lower grade than the piece.</summary>
    public int Draw(HashObject piece, int place)
    {
        var (known, grades) = (piece.Children("s").Select(skill => skill.Value.Int("i")).ToHashSet(), tables.Get<GDS_GearSkill>());
        var groups = tables.Get<GDS_TierSkill>().GetSkill(piece.Int("t"), piece.Int("tier")).Split('*');
        var skills = (place <= groups.Length ? groups[place - 1] : "").Split(':').Select(entry => entry.Split('_')).Where(entry => entry.Length == 2)
            .Select(entry => (Id: grades.OfGrade(int.Parse(entry[0], CultureInfo.InvariantCulture), piece.Int("r")), Weight: int.Parse(entry[1], CultureInfo.InvariantCulture)))
            .Where(skill => !known.Contains(skill.Id))
            .ToArray();
        var at = Chance.Below(skills.Sum(skill => skill.Weight), player.Id * 1_000_000_000L + player.Own.Add(1, "draws"), place);
        foreach (var (id, weight) in skills)
            if ((at -= weight) < 0) return id;
        return NoSkill;
    }
}
