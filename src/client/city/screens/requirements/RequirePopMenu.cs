namespace Highmarch.Client;

/// <summary>Tells in a pop-up what something takes: "title", "description" and the rows.</summary>
public sealed class RequirePopMenu : PopMenu
{
    public Label? lbSeparator, lbDesc;
    public RequireContent? requires;

    public override void Init()
    {
        base.Init();
        lbSeparator?.setBackground("between line", TextureType.DECORATION);
        requires?.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not RequirementsNote note) return;
        title?.txt = note.Title;
        lbDesc?.txt = note.Description;
        requires?.showRequire([.. note.Rows], false);
    }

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
