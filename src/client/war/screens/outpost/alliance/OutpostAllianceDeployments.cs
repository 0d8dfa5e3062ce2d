/*
 * Lists the alliance members who have sent troops and passes the player's choice on. SetUIData
 * turns the keyed records into AvaAllianceDeployment objects, counts them and fills the scroll
 * list. A chosen row comes back through handleItemAction, which hands its member to
 * OnGetAllianceDeploymentDetail. That callback and OnGoBack may be null, and then the clicks do
 * nothing.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Which members of the alliance have sent troops, and how many.</summary>
public sealed class OutpostAllianceDeployments : UIObject, IEventHandler
{
    public Button btnBack = null!;
    public Label lbFrame = null!, lbTitle = null!, lbTitleBack = null!, lbMemberNum = null!, lbSeparator = null!;
    public ScrollList scrollList = null!;
    public OutpostAllianceDeploymentItem deploymentItem = null!;

    public Action? OnGoBack;
    public Action<AvaAllianceDeployment>? OnGetAllianceDeploymentDetail;

    public override void Init()
    {
        base.Init();
        btnBack.setNorAndActBG("button_back2_normal", "button_back2_down");
        btnBack.OnClick = () => OnGoBack?.Invoke();
        foreach (var frame in (Label[])[lbFrame, lbTitleBack]) frame.setBackground("square_blackorg", TextureType.DECORATION);
        lbTitle.txt = Datas.getArString("AVA.Outpost_AllianceDeployment");
        lbSeparator.setBackground("between line", TextureType.DECORATION);
        scrollList.Init(deploymentItem);
        scrollList.itemDelegate = this;
    }

    /// <summary>A record for each member: "a0", "a1" and so on.</summary>
    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        var members = new List<AvaAllianceDeployment>();
        // Keys are tried in order, and the first that yields null ends the loop: with a0, a1 and
        // a3 present, two members are listed. Data that is null or no HashObject gives an empty
        // list and a count of 0.
        for (var i = 0; (data as HashObject)?["a" + i.ToString(CultureInfo.InvariantCulture)] is { } member; i++) members.Add(new(member));
        lbMemberNum.txt = Datas.GetFormattedString("Ava.Outpost_AllianceDeployment_Member", members.Count);
        scrollList.SetData(members);
        scrollList.ResetPos();
    }

    public void handleItemAction(string action, object? param)
    {
        // The action's name and the type of its data must both fit; anything else is ignored.
        if (action == OutpostAllianceDeploymentItem.Chosen && param is AvaAllianceDeployment member) OnGetAllianceDeploymentDetail?.Invoke(member);
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbFrame.Draw();
        lbTitleBack.Draw();
        btnBack.Draw();
        lbTitle.Draw();
        lbMemberNum.Draw();
        lbSeparator.Draw();
        scrollList.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
        scrollList.ResetPos();
    }
}
