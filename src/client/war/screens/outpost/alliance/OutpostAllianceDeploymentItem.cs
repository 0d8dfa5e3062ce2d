/*
 * Draws one member of the alliance in the list of deployments, with his numbers, might and power.
 * SetRowData keeps the member and fills the labels, and a click anywhere on the row or on the
 * detail button reports him to the list, if the player has the right to look. ShowMember is shared
 * with OutpostAllianceDeploymentPanel, so a change there shows in both places.
 */
namespace Highmarch.Client;

/// <summary>A member of the alliance with what he has at his outpost.</summary>
public sealed class OutpostAllianceDeploymentItem : FullClickItem
{
    /// <summary>What the row tells its list: somebody wants to see all of it.</summary>
    public const string Chosen = "OnDetail";

    public Label playerIcon = null!, playerIconFrame = null!, playerName = null!, knightNum = null!, heroNum = null!, unitNum = null!, might = null!, power = null!;
    public Button btnDetail = null!;

    /// <summary>
    /// The member a click reports; null until a row is set, and again after data of another type.
    /// </summary>
    private AvaAllianceDeployment? deployment;

    public override void Init()
    {
        base.Init();
        btnDetail.setNorAndActBG("button_moreinfo_small2_normal", "button_moreinfo_small2_down");
        // Both buttons share one handler, so the check of rights can't be passed by on either way.
        btnDefault.OnClick = btnDetail.OnClick = OnInfoButtonClick;
    }

    public override void SetRowData(object? data)
    {
        // The assignment happens even if the cast fails: deployment is then null, the labels keep
        // their old text, and a click does nothing.
        if ((deployment = data as AvaAllianceDeployment) is not { } member) return;
        ShowMember(member, playerIcon, playerIconFrame, playerName, knightNum, heroNum, unitNum);
        might.txt = Datas.GetFormattedString("Ava.Outpost_Might", _Global.NumSimlify(member.might));
        power.txt = Datas.GetFormattedString("Ava.Outpost_Power", _Global.NumSimlify(member.power));
    }

    /// <summary>What row and page of a member both show.</summary>
    internal static void ShowMember(AvaAllianceDeployment member, Label face, Label frame, Label name, Label knights, Label heroes, Label troops)
    {
        face.ShowIcon(AvatarMgr.Instance.GetAvatarTextureName(member.avatarId));
        // NoFrame is a mark and not the name of a picture, so it must not reach ShowIcon.
        frame.ShowIcon(member.avatarFrame == ChatFace.NoFrame ? "" : member.avatarFrame);
        name.ShowName(member.displayName);
        knights.txt = Datas.GetFormattedString("Ava.Outpost_KnightNum", _Global.NumFormat(member.knightNum));
        heroes.txt = Datas.GetFormattedString("Ava.Outpost_HeroNum", _Global.NumFormat(member.heroNum));
        troops.txt = Datas.GetFormattedString("Ava.Outpost_UnitNum", _Global.NumFormat(member.unitNum));
    }

    private void OnInfoButtonClick()
    {
        if (deployment == null) return;
        // Asked at the click and not when the row is filled, so a change of rights counts at once;
        // without the right the player gets an error and no page.
        if (Alliance.Instance.IsHaveRights(AllianceRights.RightsType.AllianceDeployment)) handlerDelegate?.handleItemAction(Chosen, deployment);
        else ErrorMgr.Instance.PushError("", Datas.getArString("Alliance.NoPermission"));
    }

    public override void DrawItem()
    {
        base.DrawItem();
        playerIcon.Draw();
        playerIconFrame.Draw();
        playerName.Draw();
        knightNum.Draw();
        heroNum.Draw();
        unitNum.Draw();
        might.Draw();
        power.Draw();
        line.Draw();
        btnDetail.Draw();
    }
}
