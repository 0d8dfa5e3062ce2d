/*
 * Shows one hidden boss in a list and decides from the player's stars whether it is open.
 * SetRowData makes that decision and keeps it in isUnlock, by which Draw and handleClick go; stars
 * won later count for the lock only when the row gets its data again.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hidden boss: in colour and to be looked at, or a shape behind a lock.</summary>
public sealed class HidenBossItem : ListItem
{
    public Label? lockIcon, frame, stars;
    public Color myColor = new(0.25f, 0.25f, 0.3f);

    private HidenBossInfo? m_data;
    private bool isUnlock;

    private static PveTotalData Total => PveController.Instance.GetPveTotalInfo();

    public override void Init()
    {
        base.Init();
        frame?.setBackground("Round_CheckBox", TextureType.DECORATION);
        btnSelect?.setNorAndActBG("hiddenboss-head-bg", "hiddenboss-head-bg");
        btnSelect?.OnClick = handleClick;
        lockIcon?.setBackground("ui_pve_lock", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        m_data = data as HidenBossInfo;
        // Null or data of another kind leaves the row looking as before, but handleClick then does
        // nothing.
        if (m_data == null) return;
        // Reaching the number is enough: where 30 are needed, 29 keep the lock and 30 open it.
        isUnlock = Total.totalStar >= m_data.needStars;
        lockIcon?.SetVisible(!isUnlock);
        icon?.Background = TextureMgr.Instance.FindPicture(m_data.bossIcon) ?? TextureMgr.Instance.LoadTexture("collection_NoPic", TextureType.ICON);
        title?.txt = Datas.getArString(m_data.bossName);
        stars?.txt = isUnlock ? "" : $"{Text(Total.totalStar)}/{Text(m_data.needStars)}";
    }

    public void handleClick()
    {
        if (m_data == null) return;
        // An open boss leads to the level in lastLevelID, marked as a hidden boss's; a locked one
        // leads to the screen that tells how many stars are missing.
        if (isUnlock) MenuMgr.Instance.PushMenu("BossMenu", new LevelVisit(m_data.lastLevelID, IsHiddenBoss: true), "transition_BlowUp");
        else MenuMgr.Instance.PushMenu("HidenBossDescMenu",
            new HidenBossDescMenu.Argument(Total.totalStar, m_data.needStars, m_data.bossName, m_data.bigBossIcon), "trans_zoomComp");
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        btnSelect?.Draw();
        var saved = gui.Color;
        // Only the icon is darkened, with the alpha in force kept; the colour is put back before
        // frame, lock and texts.
        if (!isUnlock) gui.Color = myColor with { A = saved.A };
        icon?.Draw();
        gui.Color = saved;
        foreach (var part in (ReadOnlySpan<Label?>)[frame, lockIcon, title, stars]) part?.Draw();
        gui.EndGroup();
    }
}
