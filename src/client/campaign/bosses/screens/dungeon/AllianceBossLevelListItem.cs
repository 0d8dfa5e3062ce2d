/*
 * Turns one layer of the dungeon into a row that can be pressed. SetRowData compares the layer
 * with the controller's current one and keeps the result in m_type, which Draw and both press
 * handlers read later. ShowCurrent dresses the current layer, once when the data arrives and again
 * from ShowAnimation when the boss has been called back. CanCallBack asks the controller anew at
 * each use, so the retry button can begin or cease to act without new row data, while its picture
 * waits for the next ShowCurrent.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A layer of the dungeon: done, fought for, or still closed.</summary>
public sealed class AllianceBossLevelListItem : ListItem
{
    public enum Type { TYPE_UNLOCK, TYPE_CURRENT, TYPE_LOCKED }

    private const float NameTop = 52, LockedNameTop = 40;

    public Label? circleBack, nameText, currentTips, levelNum, lockSign;
    public Button? btnBack, btnReset, btnArrow;
    public FlickerLabel? resetLight, lightTop;
    public AnimationLabel? animLabel;
    public Color colorDark = new(0.62f, 0.58f, 0.62f), lockColor = new(0.45f, 0.42f, 0.46f);
    /// <summary>Where frame, button and plate lie on open layers; and on closed ones.</summary>
    public RectF circleBackRect1, btnResetRect1, btnBackRect1, circleBackRect2, btnResetRect2, btnBackRect2;

    /// <summary>
    /// Only SetRowData writes it. Before that it holds TYPE_UNLOCK, the enum's zero value, which is
    /// why handleClick also asks for dataItem.
    /// </summary>
    private Type m_type;
    private AllianceBossLayerInfo? dataItem;

    private static AllianceBossController Dungeon => AllianceBossController.Instance;

    /// <summary>The boss has left, and somebody may call him back.</summary>
    private bool CanCallBack => m_type == Type.TYPE_CURRENT && Dungeon.IsInProgress() && Dungeon.IsFail();

    public override void Init()
    {
        base.Init();
        DungeonFrame.Default(circleBack, "pve-cave-Attackui");
        DungeonFrame.Default(lightTop, "Orange_AndDown_gradient");
        Face(btnBack, "pve-cave-Hexagon-bg");
        btnBack?.OnClick = handleClick;
        btnReset?.OnClick = handleReset;
        btnArrow?.setNorAndActBG("button_moreinfo_small2_normal", "button_moreinfo_small2_down");
        btnArrow?.OnClick = handleClick;
        lightTop?.Init();
        resetLight?.Init();
        resetLight?.setBackground("icon-cave-retry", TextureType.DECORATION);
        animLabel?.Init("tongyongbaopo000", 6, AnimationLabel.LABEL_STATE.NONE);
        levelNum?.txt = "";
    }

    private static void Face(Button? button, string picture, string type = TextureType.DECORATION)
    {
        button?.mystyle.Normal.Background = button.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(picture, type);
    }

    public override void SetRowData(object? data)
    {
        // Data of another kind leaves the old looks on the row but empties dataItem, so
        // handleClick and ShowAnimation do nothing.
        if ((dataItem = data as AllianceBossLayerInfo) == null) return;
        // With curLayer 3, layer 2 is done, layer 3 is current and layer 4 is closed. Layers count
        // from zero, so the name adds one.
        m_type = dataItem.layer < Dungeon.curLayer ? Type.TYPE_UNLOCK : dataItem.layer == Dungeon.curLayer ? Type.TYPE_CURRENT : Type.TYPE_LOCKED;
        nameText?.txt = Datas.GetFormattedString("Dungeon.Level", dataItem.layer + 1);
        var isLocked = m_type == Type.TYPE_LOCKED;
        circleBack?.rect = isLocked ? circleBackRect2 : circleBackRect1;
        btnReset?.rect = isLocked ? btnResetRect2 : btnResetRect1;
        btnBack?.rect = isLocked ? btnBackRect2 : btnBackRect1;
        nameText?.rect.Y = isLocked ? LockedNameTop : NameTop;
        lockSign?.SetVisible(isLocked);
        lightTop?.SetVisible(m_type == Type.TYPE_CURRENT);
        btnArrow?.SetVisible(!isLocked);
        switch (m_type)
        {
            case Type.TYPE_CURRENT: ShowCurrent(); break;
            case Type.TYPE_UNLOCK: ShowState("pve-cave-Attackui3", dataItem.levelList.Count); break;
            default:
                Face(btnReset, "icon_whisper", TextureType.ICON);
                Show(false, resetLight, levelNum, currentTips);
                nameText?.SetVisible(true);
                break;
        }
    }

    private void ShowCurrent()
    {
        if (!CanCallBack)
        {
            // The boss who is fought is counted too: curLevelIndex 2 in a layer of five reads 3/5.
            // Once the dungeon's last boss has no health left, the layer takes the picture of a
            // finished one.
            ShowState(Dungeon.IsLast() && Dungeon.curBossHp < 1 ? "pve-cave-Attackui3" : "pve-cave-Attackui1", Dungeon.curLevelIndex + 1);
            return;
        }
        Face(btnReset, "button-cave-Retry", TextureType.BUTTON);
        currentTips?.txt = Datas.getArString("Dungeon.CurrentLevel");
        Show(true, resetLight, currentTips);
        // The hint stands in place of name and count; ShowState does the reverse, so each path
        // undoes the other.
        Show(false, nameText, levelNum);
    }

    /// <summary>
    /// Needs dataItem to be set; SetRowData and ShowAnimation both check it before they come here.
    /// </summary>
    private void ShowState(string picture, int done)
    {
        Face(btnReset, picture);
        levelNum?.txt = $"{Text(done)}/{Text(dataItem!.levelList.Count)}";
        Show(false, resetLight, currentTips);
        Show(true, nameText, levelNum);
    }

    private static void Show(bool on, params ReadOnlySpan<UIObject?> parts)
    {
        foreach (var part in parts) part?.SetVisible(on);
    }

    /// <summary>The boss has been called back.</summary>
    public void ShowAnimation()
    {
        // The menu calls this on each row of the list, and only the current layer answers.
        if (m_type != Type.TYPE_CURRENT || dataItem == null) return;
        animLabel?.Init("tongyongbaopo000", 6);
        ShowCurrent();
    }

    public void handleClick()
    {
        if (m_type != Type.TYPE_LOCKED && dataItem != null) MenuMgr.Instance.PushMenu("AllianceBossMenu", dataItem.layer, "trans_immediate_hide_bottom");
    }

    public void handleReset()
    {
        // The same button carries the pictures of done and closed layers, so a press counts only
        // while the boss can be called back.
        if (CanCallBack) MenuMgr.Instance.PushMenu("AllianceBossResetMenu", null, "trans_zoomComp");
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        // The sign lies over the plate: where it has something to say it is asked first.
        if (CanCallBack && !IsPaint()) btnReset?.Draw();
        var oldColor = gui.Color;
        // Only the tint changes; the alpha comes from the colour already set, so a row inside a
        // fading page fades with it.
        var dark = m_type == Type.TYPE_CURRENT ? oldColor : colorDark with { A = oldColor.A };
        gui.Color = dark;
        btnBack?.Draw();
        circleBack?.Draw();
        if (m_type == Type.TYPE_LOCKED) gui.Color = lockColor with { A = oldColor.A };
        btnReset?.Draw();
        gui.Color = dark;
        lockSign?.Draw();
        resetLight?.Draw();
        btnArrow?.Draw();
        lightTop?.Draw();
        animLabel?.Draw();
        // Put back before the texts, which keep their full colour on dark rows, and so that the
        // tint does not reach what is drawn after this row.
        gui.Color = oldColor;
        nameText?.Draw();
        levelNum?.Draw();
        currentTips?.Draw();
        gui.EndGroup();
    }
}
