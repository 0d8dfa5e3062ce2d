/*
 * Switches music and effects at once, but stores the map's speed only when the save button is
 * pressed. SoundSubMenu calls Init and then SetUIData at each opening, so the controls start from
 * the stored values. The slider and the number field keep each other in step through the number
 * box in speed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Music and effects, and how fast the map follows the hand.</summary>
public sealed partial class GeneralSetting : ListItem
{
    public Label? l_bg, l_bgMap, l_des;
    public SoundItem item1 = null!, item2 = null!;
    public InputText speedInput = null!;
    public Slider slider = null!;
    public Button btnSave = null!;

    private NumberBox speed = null!;

    private static ISettings Settings => Stage.Current.Services.Settings;

    public override void Init()
    {
        base.Init();
        Bind(item1, "Settings.Music", SoundMgr.MusicKey, SoundMgr.Instance.SetMusicEnable);
        Bind(item2, "Settings.Sound_Effects", SoundMgr.EffectKey, SoundMgr.Instance.SetEffectEnable);
        l_des?.txt = Datas.getArString("SettingMap.PanningSpeed");
        btnSave.txt = Datas.getArString("SettingMap.SaveButton");
        btnSave.OnClick = OnSaveSpeed;
        InitFrames();
    }

    private static void Bind(SoundItem row, string text, string key, Action<bool> apply)
    {
        // A switch that was never stored counts as on, and of the stored numbers only 1 does.
        var on = Settings.Get(key, 1) == 1;
        row.Init(on);
        row.l_text?.txt = Datas.getArString(text);
        row.b_switch?.OnClickWithParam = state => apply(state is true);
        // The stored state is also handed to the sound manager, not just shown.
        apply(on);
    }

    public void SetUIData()
    {
        // The box must exist before the slider gets its handler, which writes to it.
        speed = new(speedInput, Constant.Map.MOVE_ADD_SPEED_MAX, value => slider.SetCurValue(value));
        slider.Init(Constant.Map.MOVE_ADD_SPEED_MIN, Constant.Map.MOVE_ADD_SPEED_MAX, true);
        // The cast drops the fraction: 7.9 on the slider becomes 7.
        slider.valueChangedFunc = value => speed.Value = (int)value;
        // Without a saved speed the lowest one is shown.
        speed.Value = Settings.Get(Constant.Map.MOVE_ADD_SPEED_KEY, Constant.Map.MOVE_ADD_SPEED_MIN);
        slider.SetCurValue(speed.Value);
    }

    /// <summary>Keeps the map's speed. A player who goes back without saving has the old one.</summary>
    private void OnSaveSpeed()
    {
        InputText.closeActiveInput();
        Settings.Set(Constant.Map.MOVE_ADD_SPEED_KEY, speed.Value);
        // The settings' close button makes the same call, so saving leaves the settings as a whole
        // and not just this page.
        MenuMgr.Instance.PopMenu("");
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_bg, item1, item2, l_bgMap, l_des, speedInput, slider, btnSave]) part?.Draw();
        DrawFrames();
    }
}
