/*
 * Draws one row of the search list and reports a tap on it with its kind. The tap changes nothing
 * here: PveSearchMenu selects the kind and sets Chosen, which the rows compare with their own icon
 * at each drawing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A kind of tile that can be searched.</summary>
public sealed class PveSearchItem : ListItem
{
    public ToggleButton toggle_button = null!;
    public Button defultBtn = null!;

    private PveSearchMenu.Kind? kind;

    private sealed class Choice { public string Icon = ""; }

    /// <summary>The kind that is chosen now. Rows are recycled, so each looks for itself.</summary>
    internal static string Chosen { get => Stage.Current.One<Choice>().Icon; set => Stage.Current.One<Choice>().Icon = value; }

    public override void Init()
    {
        base.Init();
        // The kind is read at the tap, not now, so a recycled row sends the one it shows then.
        defultBtn.OnClick = () => handlerDelegate?.handleItemAction(PveSearchMenu.Toggled, kind);
    }

    public override void SetRowData(object? data)
    {
        kind = data as PveSearchMenu.Kind;
        defultBtn.mystyle.Normal.Background = defultBtn.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(kind?.icon, TextureType.PVESEARCH);
        title?.txt = kind == null ? "" : Datas.getArString("MapSearch." + kind.icon);
    }

    public override void Draw()
    {
        if (!visible) return;
        // Compared by icon, since two kinds of camp share the id 51.
        toggle_button.visible = kind?.icon == Chosen;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        toggle_button.Draw();
        defultBtn.Draw();
        title?.Draw();
        gui.EndGroup();
    }
}
