/*
 * Lets the player choose the panning speed with a number field and a slider that follow each
 * other. Init ties the two together, OnPush loads the stored value into both, and Save alone
 * writes it back, so leaving another way changes nothing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A page of the settings: how fast the map follows the hand.</summary>
public sealed class MapSubMenu : SubMenu
{
    public Label l_bg = null!, l_des = null!;
    public InputText speedInput = null!;
    public Slider slider = null!;
    public Button btnSave = null!;

    private NumberBox? speed;

    private static ISettings Settings => Stage.Current.Services.Settings;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        title?.txt = Datas.getArString("Settings.Map");
        l_des.txt = Datas.getArString("SettingMap.PanningSpeed");
        btnSave.txt = Datas.getArString("SettingMap.SaveButton");
        btnSave.OnClick = Save;
        // The box must exist before the slider gets its callback, which writes to it.
        speed = new(speedInput, Constant.Map.MOVE_ADD_SPEED_MAX, value => slider.SetCurValue(value));
        slider.Init(Constant.Map.MOVE_ADD_SPEED_MIN, Constant.Map.MOVE_ADD_SPEED_MAX, true);
        // The cast cuts off the fraction: 7.9 on the slider becomes 7 in the box.
        slider.valueChangedFunc = value => speed.Value = (int)value;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Without a stored setting the lowest speed is shown.
        speed!.Value = Settings.Get(Constant.Map.MOVE_ADD_SPEED_KEY, Constant.Map.MOVE_ADD_SPEED_MIN);
        slider.SetCurValue(speed.Value);
    }

    /// <summary>Keeps the setting. A player who goes back without saving has the old one.</summary>
    private void Save()
    {
        // The text field is closed before its number is read for the setting.
        InputText.closeActiveInput();
        Settings.Set(Constant.Map.MOVE_ADD_SPEED_KEY, speed!.Value);
        MenuMgr.Instance?.PopMenu(m_parent?.menuName ?? "");
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_bg, title, btnBack, l_des, speedInput, slider, btnSave]) part?.Draw();
    }

    public override void DrawTitle() { }
    public override void DrawBackground() { }
}
