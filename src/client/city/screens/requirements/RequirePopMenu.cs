/*
 * Shows the RequirementsNote that OnPush receives: its title, its description and its rows, which
 * go to a RequireContent. The note is kept, so that Now and ShowNow can ask it for its rows again
 * while the menu is open.
 */
namespace Highmarch.Client;

/// <summary>Tells in a pop-up what something takes: "title", "description" and the rows.</summary>
public sealed class RequirePopMenu : PopMenu
{
    public Label? lbSeparator, lbDesc;
    public RequireContent? requires;

    private RequirementsNote? note;

    public override void Init()
    {
        base.Init();
        lbSeparator?.setBackground("between line", TextureType.DECORATION);
        requires?.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        note = param as RequirementsNote;
        if (note == null) return;
        title?.txt = note.Title;
        lbDesc?.txt = note.Description;
        requires?.showRequire(note.Rows());
    }

    protected override object?[] Now => [.. note?.Rows() ?? []];
    /// <summary>
    /// Passing true keeps the list where the player has scrolled it; without a note the null
    /// changes nothing.
    /// </summary>
    protected override void ShowNow() => requires?.showRequire(note?.Rows(), true);

    public override void OnPopOver()
    {
        base.OnPopOver();
        requires?.Clear();
    }

    public override void Update()
    {
        base.Update();
        requires?.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        lbSeparator?.Draw();
        lbDesc?.Draw();
        requires?.Draw();
    }
}
