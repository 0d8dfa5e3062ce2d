/*
 * Shows running boosts and coming attacks on the main overlay, with BuffAndAlert as its source.
 * Each Update lets the model drop what has ended, then redraws only the parts whose flags the
 * model has raised, and lowers those flags afterwards. The warning is hidden until the model
 * reports an attack. A click on a boost opens the list of boosts, and a click on the warning opens
 * the watchtower.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>On the main overlay: the kinds of boosts that run, and how many armies come to attack.</summary>
public sealed class BuffIcon : UIObject
{
    private const int MAX_ATTACK_NUMBER = 99, None = 5;
    private const string PATH = "buff_";

    public Button? iconAttack, iconAttackNum, iconBuff1, iconBuff2, iconBuff3, iconBuff4, iconBuff5;

    /// <summary>The icon's own layout, which the overlay takes in.</summary>
    public UIFrame? UIFrame { get; private set; }
    /// <summary>The icon warns of armies that come.</summary>
    public bool isDisplayAlert { get; private set; }

    private Button?[] Icons => [iconBuff1, iconBuff2, iconBuff3, iconBuff4, iconBuff5];

    public override void Init()
    {
        base.Init();
        foreach (var icon in Icons) icon?.OnClick = handleClick;
        foreach (var part in (Button?[])[iconAttack, iconAttackNum]) part?.OnClick = handleClickAlert;
        // isDisplayAlert is still false at first, so this hides both parts of the warning until
        // Update finds an attack.
        ShowAlert();
        UIFrame = TextureMgr.Instance.LoadUILayout("BuffIcon", new Dictionary<string, object> { [UIMenu.ThisMenu] = this });
        Update();
    }

    public override void Update()
    {
        var model = BuffAndAlert.Instance;
        // Must come before the flags are read, so that boosts that ended in this second are
        // already gone from the icons drawn below.
        model.update();
        if (model.isUpdateAlert)
        {
            var before = isDisplayAlert;
            isDisplayAlert = model.attackNum >= 1;
            iconAttackNum?.txt = createAttackNum(model.attackNum);
            ShowAlert();
            model.setAlertFalse();
            // The mission is refreshed only when the warning appears or goes away: 0 to 1 armies
            // does it, 2 to 3 changes just the number.
            if (before != isDisplayAlert) MenuMgr.Instance?.mainChrom?.RefreshCurrentMission();
        }
        if (!model.isUpdateBuff) return;
        ShowBuffs(model.buffIconForMainChrome);
        model.setBuffFalse();
    }

    private void ShowAlert()
    {
        iconAttack?.SetVisible(isDisplayAlert);
        iconAttackNum?.SetVisible(isDisplayAlert);
    }

    /// <summary>From the right, the newest last. There are more kinds than places, so the oldest may be missing; a faint sign stands for none.</summary>
    private void ShowBuffs(IReadOnlyList<int> kinds)
    {
        var icons = Icons;
        for (var i = 0; i < icons.Length; i++)
        {
            // Lines the kinds up with the right end. With 2 kinds and 5 icons, i = 3 and 4 get
            // places 0 and 1 and the first three are hidden. With 7 kinds the places are 2 to 6,
            // so the two oldest are left out. With none, the last icon becomes the sign.
            var place = kinds.Count - icons.Length + i;
            var isSign = kinds.Count == 0 && i == icons.Length - 1;
            icons[i]?.SetVisible(place >= 0 || isSign);
            if (place < 0 && !isSign) continue;
            var picture = TextureMgr.Instance.LoadTexture(PATH + Text(isSign ? None : kinds[place]), TextureType.ICON);
            if (icons[i]?.mystyle is { } style) style.Normal.Background = style.Active.Background = picture;
            // White has to be set again each time, because the last icon may still have the faint
            // colour from when it was the sign.
            icons[i]?.SetColor(isSign ? MainChrom.Asleep : Engine.Color.White);
        }
    }

    /// <summary>
    /// Two digits at least and 99 at most: 7 gives "07" and 120 gives "99".
    /// </summary>
    public static string createAttackNum(int count) => Math.Min(count, MAX_ATTACK_NUMBER).ToString("00", CultureInfo.InvariantCulture);

    private static void handleClick() => MenuMgr.Instance?.PushMenu("BuffMenu", null, "trans_zoomComp");

    /// <summary>Opens the watchtower, which tells who comes.</summary>
    private static void handleClickAlert()
    {
        // Does nothing without a watchtower position of 0 or more, or while another menu is fading
        // in.
        if (Building.Instance.getPositionForType(Constant.Building.WATCH_TOWER) is not (var slot and >= 0) || MenuMgr.Instance.IsFadingIn) return;
        Building.Instance.openStandardBuilding(Constant.Building.WATCH_TOWER, slot);
        MenuMgr.Instance.getMenuAndCall("WatchTowerMenu", static menu => (menu as IAttackList)?.ShowAttacks());
    }

    public override void SetDisabled(bool disabled)
    {
        base.SetDisabled(disabled);
        foreach (var icon in Icons) icon?.SetDisabled(disabled);
    }
}
