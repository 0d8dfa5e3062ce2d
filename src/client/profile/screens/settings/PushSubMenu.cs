/*
 * Shows three switches for reminders and two for hints and skipping in the game. The first three
 * write into the seed's "push" data at once, but the server is told only in OnPop, and only if
 * their states differ from those OnPush noted in vList. The other two store their value directly.
 * PlayerSetting calls OnPush again when the app becomes active with this page on top, so a changed
 * notification setting shows.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page of the settings for reminders, and for what is asked or shown each time.</summary>
public sealed class PushSubMenu : SubMenu
{
    /// <summary>
    /// The order counts: the second name belongs to item2 and to the text ending in "Title2".
    /// </summary>
    private static readonly string[] kinds = ["city_set", "march_set", "mail_set"];

    public Label subtitle1 = null!, subtitle2 = null!, line = null!, l_bg = null!, l_bg2 = null!,
        l_bg3 = null!, l_tip = null!, subline1 = null!, subline2 = null!, subline3 = null!, subline4 = null!;
    public SoundItem item1 = null!, item2 = null!, item3 = null!, item4 = null!, item5 = null!;

    private SoundItem[] itemList = [];
    /// <summary>
    /// The reminder switches as they stood at the last OnPush; empty while there is nothing to
    /// compare.
    /// </summary>
    private bool[] vList = [];
    private int global_set;

    private static HashObject Seed => GameMain.Instance.getSeed();
    private static ISettings Store => Stage.Current.Services.Settings;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        title?.txt = Datas.getArString("Settings.Notification");
        (subtitle1.txt, subtitle2.txt) = (Datas.getArString("Settings.ReminderTile"), Datas.getArString("Settings.PushTile"));
        itemList = [item1, item2, item3];
        for (var i = 0; i < kinds.Length; i++)
        {
            // Each handler needs its own copy. Had they captured i, all would see 3 after the
            // loop, which is past the end of kinds.
            var kind = kinds[i];
            Bind(itemList[i], "Settings.Notification_Title" + _Global.GetString(i + 1), on => Seed.Make("push", kind).Value = on ? 1 : 0);
        }
        // Both switches below are stored the other way round: on writes false here and 0 for the
        // skip. OnPush turns the values back when it reads them.
        Bind(item4, "Settings.gem_reminder", on => SpeedUp.SetSpeedUpIsOpenHint(!on));
        Bind(item5, "Campaign.settlementSkip", on => Store.Set(Constant.UserSetting.CampaignSettlementSkip, on ? 0 : 1));
        var canSkip = _Global.INT32(Seed["PVE_SKIP_SWITCH"]) != 0;
        item5.SetVisible(canSkip);
        l_bg3.SetVisible(canSkip);
        // A hidden switch cannot be turned back, so a 1 stored earlier is replaced with the value
        // for "on".
        if (!canSkip) Store.Set(Constant.UserSetting.CampaignSettlementSkip, 0);
    }

    private static void Bind(SoundItem row, string text, Action<bool> apply)
    {
        // Starts off without calling apply, so building the page writes nothing; OnPush sets the
        // real states.
        row.Init(false);
        row.l_text?.txt = Datas.getArString(text);
        row.b_switch?.OnClickWithParam = state => apply(state is true);
    }

    private bool[] Shown => [.. itemList.Select(row => row.b_switch?.on == true)];

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        global_set = Store.Get(Constant.NativeDefine.ZVP_PUSH_NOTIFICATION, 0);
        for (var i = 0; i < itemList.Length; i++)
        {
            // Without "push" data the switches keep the state they had.
            if (Seed["push"] is { } push) itemList[i].b_switch?.SetOn(_Global.INT32(push[kinds[i]]) == 1);
            itemList[i].b_switch?.canNotClick = global_set == 0;
        }
        // Taken after the switches are set; earlier, the loading itself would count as the
        // player's change.
        vList = Shown;
        l_tip.txt = Datas.getArString(global_set != 0 ? "Settings.Notification_GlobalOn_Tip" : "Settings.Notification_GlobalOff_Tip");
        item4.b_switch?.SetOn(!SpeedUp.GetSpeedUpIsOpenHint());
        item5.b_switch?.SetOn(!GameMain.Instance.GetCampaignSettlementSkip());
    }

    /// <summary>The server hears of it once, when the settings close.</summary>
    public override void OnPop()
    {
        base.OnPop();
        // PlayerSetting calls this on closing even if the page was never opened; vList is then
        // empty and nothing is sent. A switch turned on and off again sends nothing either.
        if (vList.Length > 0 && !Shown.AsSpan().SequenceEqual(vList)) GameMain.Instance.sendPushSettings();
        vList = [];
    }

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[title, btnBack, subtitle1, subtitle2, line]) part?.Draw();
        if (global_set != 0) l_bg.Draw();
        foreach (var row in itemList) row.Draw();
        // With notifications off the panel is drawn after the rows and so lies over them;
        // otherwise it lies beneath.
        if (global_set == 0) l_bg.Draw();
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_bg2, l_bg3, subline1, subline2, subline3, subline4, item4, item5, l_tip]) part?.Draw();
    }
}
