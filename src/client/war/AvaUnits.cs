namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The troops in the war.</summary>
public sealed class AvaUnits
{
    public List<BarracksBase.TroopInfo> TroopList { get; } = [];
    public List<int> HeroIDList { get; } = [];

    public void RequestAvaUnits() { }
    /// <summary>The knights who can be sent.</summary>
    public List<GeneralInfoVO> GetMarchGeneralList() => [];
    public List<HeroInfo> GetMarchHeroList() => [];
    public string GetKnightTextureName(int knight) => General.Instance.getKnightTexNameById(knight);
    public string GetKnightShowName(int knight) => General.Instance.getKnightNameInTotalCities(knight);
    /// <summary>Gives the outpost a defender.</summary>
    public void RequestAvaGeneralAssign(int knight) { }
}
