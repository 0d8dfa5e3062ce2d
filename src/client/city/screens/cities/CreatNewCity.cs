using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Founds a city: first the player chooses one of his plains, then the city's name.</summary>
public sealed class CreatNewCity : ComposedMenu
{
    public Label frameLabel = null!, mask = null!;
    public Label? line;
    public ChoosePlain choosePlain = null!;
    public SetCityName cityName = null!;

    private NewCitySite site = new(null);
    /// <summary>The place of the paper, which ends below the frame.</summary>
    private RectF backRect;

    /// <summary>The popup while it is open.</summary>
    public static CreatNewCity? Instance => MenuMgr.Instance.getMenu("CreatNewCity") as CreatNewCity;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = () => CloseMenu(null);
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        (frameLabel.useTile, frameLabel.tile) = (true, TextureMgr.Instance.IconSpt?.GetTile("popup1_transparent"));
        frameLabel.mystyle.Border = new(65, 65, 65, 65);
        backRect = new(5, 5, rect.Width, rect.Height - 15);
        choosePlain.Init(this);
        cityName.Init(this);
    }

    /// <summary>The player chooses a plain for his next city.</summary>
    public static void Open(City? city) => MenuMgr.Instance.PushMenu(nameof(CreatNewCity), new NewCitySite(city), "trans_zoomComp");

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        subMenuStack.Clear();
        site = param as NewCitySite ?? new(null);
        cityName.btnBack?.SetVisible(site.Plain == null);
        SubMenu first = site.Plain == null ? choosePlain : cityName;
        first.SetVisible(true);
        subMenuStack.Add(first);
        first.OnPush(site);
    }

    /// <summary>Goes on with the plain of that tile.</summary>
    public void SetCityName(int plainId) => PushSubMenu(cityName, site with { Plain = plainId });

    /// <summary>The back key leaves the first page with the whole popup.</summary>
    public override bool OnBackButton() => subMenuStack.Count > 1 && base.OnBackButton();

    public void CloseMenu(object? _) => MenuMgr.Instance.PopMenu("");

    public override void Draw()
    {
        if (!visible || disabled && !IsPaint()) return;
        DrawMask();
        base.Draw();
    }

    public override void DrawMask()
    {
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = new(0, 0, 0, 0.5f);
        mask.Draw();
        gui.Color = color;
    }

    public override void DrawBackground()
    {
        if (!IsPaint()) return;
        Gui.Current.BeginGroup(backRect);
        DrawMiddleBg(rect.Width - 8);
        Gui.Current.EndGroup();
    }

    public override void DrawSubMenu()
    {
        base.DrawSubMenu();
        frameLabel.Draw();
        btnClose?.Draw();
    }

    public override void OnPopOver()
    {
        choosePlain.Clear();
        base.OnPopOver();
    }
}
