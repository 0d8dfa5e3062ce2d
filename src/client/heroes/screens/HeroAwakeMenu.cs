namespace Highmarch.Client;

/// <summary>A hero at the end of all levels awakens: from then on he strikes critically.</summary>
public sealed class HeroAwakeMenu : HeroStepMenu
{
    private HeroInfo? heroInfo;
    private string awakeFromMenu = "";

    public override void Init()
    {
        base.Init();
        (title!.txt, description.txt, go.txt) = (T("Heroawake.Title"), T("Heroawake.Confirmdesc"), T("Heroawake.Common"));
        warning.SetVisible(false);
    }

    /// <param name="From">The notice that tells the screen it was opened from.</param>
    public sealed record Argument(HeroInfo? Hero, string From = "");

    public static void Open(HeroInfo? hero) =>
        MenuMgr.Instance.PushMenu(nameof(HeroAwakeMenu), new Argument(hero, Constant.Hero.HeroAWakeOK), "trans_zoomComp");

    public override void OnPush(object? param)
    {
        if (param is not Argument told) return;
        base.OnPush(param);
        (heroInfo, awakeFromMenu) = told;
        heroName.txt = heroInfo?.Name ?? "";
        ShowGains(("icon_hero_new_attri_crit", T("Heroawake.Confirm1")), ("icon_hero_new_attri_destiny_flame", T("Heroawake.Confirm2")));
        ShowNeeds(() => [.. (heroInfo?.GetAwakeItems() ?? []).Select(item => Item(item.Key, item.Value))]);
    }

    protected override void Allow(bool isMet) => go.EnableBlueButton(isMet && needs.GetDataLength() > 0);

    /// <summary>Asks the player, and then the server. The question stays open until the hero is awake.</summary>
    protected override void Go() => MenuMgr.Instance.Ask(new(Datas.GetFormattedString("Heroawake.Confirm3", heroInfo!.Name),
        () => HeroManager.Instance.RequestHeroAwake(heroInfo.Id, awakeFromMenu, () => MenuMgr.Instance.PopMenu("HeroAwakeMenu"))) { StaysOpen = true });
}
