/*
 * Puts a full-screen menu straight on the stage, without pushing it on the menu stack. Open
 * therefore calls Init, OnPush and SetVisible itself and adds Shown, which draws the menu in each
 * GUI pass; the states then fill in the header of the menu it returns.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The header, the tabs and the wooden frame of full screens, around nothing.</summary>
internal static class HeadStates
{
    [ScreenState("MenuHead", "full")]
    internal static void Full()
    {
        var menu = Open(["Troops", "Training", "Reserves"]);
        menu.menuHead!.setTitle("Barracks", 24, 3);
    }

    [ScreenState("MenuHead", "empty")]
    private static void Empty() => Open([]).menuHead!.setTitle("");

    [ScreenState("MenuHead", "own button")]
    private static void OwnButton()
    {
        var head = Open([]).menuHead!;
        head.setTitle("Letter");
        head.btn_left!.txt = "Done";
        head.leftHandler = () => { };
    }

    private static ComposedMenu Open(string[] tabs)
    {
        MenuScreens.Prepare();
        var objects = Stage.Current.Objects;
        // Replaces the whole player record, and does so before Init and OnPush, which may read it.
        GameMain.Instance.getSeed()["player"] = new HashObject { ["gems"] = new HashObject(12480), ["shadowGems"] = new HashObject(80) };
        var menu = objects.Make("parts/FullScreen")!.Get<ComposedMenu>()!;
        if (tabs.Length > 0) menu.titleTab!.toolbarStrings = tabs;
        else
        {
            // Without tabs the bar goes and the header height becomes 86, both before Init so that
            // it starts from this layout.
            menu.titleTab = null;
            menu.clone_menuHead!.rect.Height = 86;
        }
        menu.Init();
        menu.OnPush(null);
        menu.SetVisible(true);
        menu.Object.Add<Shown>();
        return menu;
    }

    /// <summary>Draws the header behind all menus.</summary>
    private sealed class Shown : Component
    {
        /// <summary>
        /// ErrorsInFront has 0; the higher depth keeps this behind it.
        /// </summary>
        public override int GuiDepth => 2;

        protected override void OnGui()
        {
            _Global.setGUIMatrix();
            Object.Get<ComposedMenu>()!.Draw();
        }
    }
}
