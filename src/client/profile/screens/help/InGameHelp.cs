/*
 * Wraps a HelpText in a headed screen: OnPush hands it the pushed InGameHelpSetting, Update and
 * DrawItem pass their calls on to it, and OnPopOver clears it before the base runs.
 */
namespace Highmarch.Client;

/// <summary>Explains what the player was looking at.</summary>
public sealed class InGameHelp : HeadedMenu
{
    public HelpText help = null!;

    public override void Init()
    {
        base.Init();
        menuHead?.setPaymentContentsVisible(false);
        menuHead?.setTitle(Datas.getArString("Settings.Help"));
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        help.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not InGameHelpSetting asked) return;
        help.Show(asked);
        // A negative type leaves the motif of the back button as it is.
        if (asked.menuHeadBtnType >= 0) menuHead?.setBackButtonMotif(asked.menuHeadBtnType);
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
