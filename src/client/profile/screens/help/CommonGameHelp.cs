namespace Highmarch.Client;

/// <summary>A page of the game's help as a pop-up over the screen that asked for it.</summary>
public sealed class CommonGameHelp : PopMenu
{
    public HelpText help = null!;

    public override void Init()
    {
        base.Init();
        help.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is InGameHelpSetting asked) help.Show(asked);
    }

    public override void Update()
    {
        base.Update();
        help.Update();
    }

    public override void DrawItem() => help.Draw();

    public override void OnPopOver()
    {
        help.Clear();
        base.OnPopOver();
    }
}
