/*
 * Turns building and troop ids into names of sound files for PlayEffect; an id without an entry
 * stays silent.
 */
namespace Highmarch.Client;

// Which sound belongs to which building and troop.
public sealed partial class SoundMgr
{
    /// <summary>
    /// Keyed by building type id, with gaps: 6, for one, has no entry and so no sound.
    /// </summary>
    private static readonly Dictionary<int, string> openings = new()
    {
        [0] = "castle", [1] = "farm", [2] = "sawmill", [3] = "quarry", [4] = "mine", [5] = "cottage", [7] = "knights_hall", [8] = "embassy", [9] = "storehouse",
        [11] = "alchemy_lab", [12] = "rally_point", [14] = "watchtower", [15] = "blacksmith", [16] = "workshop", [17] = "stable", [19] = "wall", [22] = "hospital",
    };

    /// <summary>
    /// Indexed by troop id minus one. The spelling goes into the file name, so correcting a word
    /// here asks for another file.
    /// </summary>
    private static readonly string[] troops =
    [
        "pikeman", "wagon", "wagon", "calvary", "militiaman", "archer", "swordsman", "calvary", "wagon",
        "battering", "crossbow", "catapult", "calvary", "wagon", "ballistae", "wagon",
    ];

    public void PlayOpenBuildMenu(int buildingTypeId)
    {
        if (openings.TryGetValue(buildingTypeId, out var name)) PlayEffect("open_" + name, TextureType.AUDIO_OPENMENU);
    }

    public void PlaySoundOnSelectTroop(int troopId)
    {
        // Ids count from 1: troop 6 reads troops[5] and plays "select_archer".
        if (troopId > 0 && troopId <= troops.Length) PlayEffect("select_" + troops[troopId - 1], TextureType.AUDIO_SELECTTROOP);
    }

    public void PlayRelativeToGear(string? soundName)
    {
        if (!string.IsNullOrEmpty(soundName) && !_Global.IsLowEndProduct()) PlayEffect(soundName, TextureType.AUDIO_GEAR);
    }
}
