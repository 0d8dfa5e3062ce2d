/*
 * Draws one card of the leader selection and carries out its button. SetRowData sorts the card
 * into one of four states: nobody, won, winnable with an item, or locked. A won leader is chosen
 * through a question and SelectLeader, which then loads the map and closes the selection menu. An
 * unlock goes to the server, updates the manager and the bag, and fills the card again from the
 * new data.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>A leader with his skills: he is chosen here, or won for good with his item.</summary>
public sealed class MistExpeditionSceneMenuLeaderSelectItem : ListItem
{
    public string langkey_Scene_Tips1 = "", langKey_LeaderUnlock3 = "", langKey_Expedition_StayTuned = "";
    public Color headIcongrayColor = new(0.3f, 0.3f, 0.3f, 1);
    public Button select = null!, detall = null!;
    public Label card = null!, info = null!, frame = null!, head = null!, headBack = null!,
        LeaderName = null!, lockLabel = null!, unpurchased = null!, expect = null!, comingSoon = null!;
    public Label[] skillName = [];

    private MistExpeditionLeaderInfo leaderInfo = new();

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    public override void SetRowData(object? data)
    {
        // Hidden before the data is checked, so that only ShowLeader brings it back.
        info.SetVisible(false);
        if (data is not MistExpeditionLeaderInfo leader) return;
        leaderInfo = leader;
        comingSoon.txt = "";
        select.txt = Datas.getArString("Common.Select");
        if (leader.ID == 0) ShowNobody();
        else ShowLeader();
    }

    private void ShowLeader()
    {
        info.SetVisible(true);
        foreach (var hidden in new[] { unpurchased, expect }) hidden.SetVisible(false);
        MistFindView.Picture(head, leaderInfo.HeadIcon);
        MistFindView.Picture(headBack, leaderInfo.HeadBack);
        LeaderName.txt = Datas.getArString(leaderInfo.Name);
        var skills = leaderInfo.Skills;
        // The loop runs over the labels, not the skills: with three labels and two skills the
        // third is blanked, and skills beyond the labels are not shown. The first skill stands out
        // in yellow.
        for (var i = 0; i < skillName.Length; i++)
        {
            skillName[i].txt = i < skills.Length ? Datas.getArString("Expedition.BuffName_i" + _Global.ToString(skills[i])) : "";
            skillName[i].SetNormalTxtColor(i == 0 ? FontColor.Light_Yellow : FontColor.New_Describe_Grey_2);
        }
        detall.OnClick = OnDetallClick;
        lockLabel.SetVisible(!leaderInfo.isUnlocked);
        // The button is made blue first because an earlier state may have left it grey; Lock greys
        // it again if needed.
        select.changeToBlueNew();
        // A won leader can be chosen, one whose item the player owns can be unlocked, and any
        // other is locked.
        if (leaderInfo.isUnlocked) select.OnClick = OnSelectClick;
        else if (MyItems.Instance.countForItem(leaderInfo.UnlockItemID) > 0)
        {
            select.txt = Datas.getArString("Expedition.Leader_Unlock");
            select.OnClick = OnUnlockBtnClick;
        }
        else Lock();
    }

    private void ShowNobody()
    {
        Lock();
        expect.SetVisible(true);
        foreach (var hidden in new[] { unpurchased, lockLabel }) hidden.SetVisible(false);
        MistFindView.Picture(head, "");
        MistFindView.Picture(headBack, "");
        (comingSoon.txt, LeaderName.txt) = (Datas.getArString(langKey_Expedition_StayTuned), Datas.getArString(langKey_LeaderUnlock3));
        foreach (var skill in skillName) skill.txt = "";
        // Taken away so that a card which showed a leader before does not open his skills.
        detall.OnClick = null;
    }

    private void Lock()
    {
        select.changeToGreyNew();
        // Grey is only the look; without this the handler of an earlier state would stay on the
        // button.
        select.OnClick = null;
    }

    public void OnSelectClick()
    {
        // Nothing is asked if the expedition already has a leader.
        if (Expedition.IsHaveLeader() || !leaderInfo.isUnlocked) return;
        MenuMgr.Instance.Ask(new(Datas.getArStringWithParams(langkey_Scene_Tips1, Datas.getArString(leaderInfo.Name)), SelectLeader)
        {
            // The dialog stays open after the answer because SelectLeader closes it itself when
            // the server replies.
            Shape = QuestionShape.Narrow, StaysOpen = true,
        });
    }

    public void SelectLeader()
    {
        if (leaderInfo.isUnlocked) VeskNet.reqMistExpeditionSelectLeader(leaderInfo.ID, 0, _ =>
        {
            MistExpeditionMenuManager.CloseDialog();
            // The menu closes only when the map has come, so that what follows finds the new
            // leader's expedition loaded.
            Expedition.RequestMistExpeditionMapInfo(_ => MenuMgr.Instance.PopMenu(MistExpeditionConst.SceneMenu_LeaderSelect));
        }, null);
    }

    /// <summary>
    /// Uses the same request as SelectLeader, with 1 in place of 0 to unlock instead of choose.
    /// </summary>
    public void OnUnlockBtnClick() => VeskNet.reqMistExpeditionSelectLeader(leaderInfo.ID, 1, reply =>
    {
        // Without leaders in the reply nothing changes: no item is taken and the card stays as it
        // is.
        if (reply.At("result", "leaders") == null) return;
        Expedition.UpdateUnlockLeaderDataByServer(reply["result"]);
        MyItems.Instance.subtractItem(leaderInfo.UnlockItemID);
        // The leader is read again only after the manager has been updated, so that SetRowData
        // finds him won and offers the choice.
        leaderInfo = Expedition.GetLeaderInfoByID(leaderInfo.ID);
        SetRowData(leaderInfo);
        MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_LeaderUnlock, leaderInfo, "trans_zoomComp");
    }, null);

    public void OnDetallClick() => MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_LeaderSkillInfo, leaderInfo);

    public override void DrawItem()
    {
        card.Draw();
        headBack.Draw();
        DrawHead(head, leaderInfo, headIcongrayColor);
        foreach (var part in (ReadOnlySpan<UIObject>)[frame, lockLabel, expect, unpurchased, LeaderName, comingSoon, info]) part.Draw();
        foreach (var skill in skillName) skill.Draw();
        detall.Draw();
        select.Draw();
    }

    /// <summary>A leader who does not know the player yet stands in the dark.</summary>
    internal static void DrawHead(Label head, MistExpeditionLeaderInfo leader, Color dark)
    {
        var (gui, before) = (Gui.Current, Gui.Current.Color);
        // Each colour part is multiplied and the alpha kept: (1, 0.5, 1, 0.8) with 0.3 becomes
        // (0.3, 0.15, 0.3, 0.8).
        if (!leader.isUnlocked) gui.Color = new(before.R * dark.R, before.G * dark.G, before.B * dark.B, before.A);
        head.Draw();
        // The colour belongs to the shared Gui, so without this everything drawn afterwards would
        // be dark too.
        gui.Color = before;
    }
}
