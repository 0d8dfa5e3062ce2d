/*
 * Holds the row of general settings in a scrolling list and fills it anew at each opening, so a
 * speed that was not saved is replaced by the stored one.
 */
namespace Highmarch.Client;

/// <summary>The page of the settings for what is heard, and for the map's pace.</summary>
public sealed class SoundSubMenu : SubMenu
{
    public ScrollView scrollView = null!;
    public GeneralSetting generalSetting = null!;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        title?.txt = Datas.getArString("Settings.GeneralSetting");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        scrollView.Init();
        // Must come before AutoLayout, because on Android it changes the row's height.
        generalSetting.Init();
        generalSetting.SetUIData();
        scrollView.addUIObject(generalSetting);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    public override void OnPop()
    {
        base.OnPop();
        // Empties the list, as the next OnPush adds the same row again.
        scrollView.clearUIObject();
    }

    public override void Update() => scrollView.Update();

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        btnBack?.Draw();
        scrollView.Draw();
    }
}
