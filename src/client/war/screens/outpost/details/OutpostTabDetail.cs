/*
 * Holds two pages and moves between them with a navigator whose root is detailInfo. OnPush fills
 * the root page and makes it the only one on the stack; PushSkillInfo lays skillDetail over it,
 * and PopSkillInfo returns and fills the root page again. While detailInfo is on top it is drawn
 * through the scroll view, below the label of the time; otherwise the navigator draws its items.
 */
namespace Highmarch.Client;

/// <summary>Where the war stands, and what the player has learned for it. A skill has a page of its own, which slides over the tab's.</summary>
public sealed class OutpostTabDetail : TabContentUIObject
{
    public OutpostStatusLabel lbTime = null!;
    public OutpostDetailInfo detailInfo = null!;
    public OutpostSkillDetail skillDetail = null!;
    public ScrollView scrollView = null!;

    private readonly NavigatorController navigatorController = new();

    public override void Init()
    {
        base.Init();
        lbTime.Init();
        navigatorController.Init();
        detailInfo.Init();
        detailInfo.OnPushSkillInfo = PushSkillInfo;
        skillDetail.Init();
        skillDetail.OnGoBack = PopSkillInfo;
        scrollView.Init();
        scrollView.addUIObject(detailInfo);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        detailInfo.SetUIData(param);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
        // The tab may have been left with a skill's page open, for which PushSkillInfo had turned
        // drawing off. Without this the root page would stay blank.
        detailInfo.SetIsDraw(true);
        navigatorController.clear();
        navigatorController.push(detailInfo);
    }

    private void PushSkillInfo(AvaPlayerSkillItem skill)
    {
        detailInfo.SetIsDraw(false);
        skillDetail.SetUIData(skill);
        navigatorController.push(skillDetail);
    }

    public void PopSkillInfo()
    {
        detailInfo.SetIsDraw(true);
        navigatorController.pop();
        // Filled again so that the list shows a level gained on the skill's page. The page takes
        // its content from GameMain, so null is enough here.
        detailInfo.SetUIData(null);
    }

    public override void HandleNotification(string? action, object? data) => detailInfo.HandleNotification(action);

    public override bool OnBackButton()
    {
        // While the navigator is not in its normal state, the answer is true and nothing moves.
        // With only the root page left it is false, and the caller can act; with a skill's page
        // open, that page is closed.
        if (!navigatorController.isNormaState) return true;
        if (navigatorController.uiNumbers < 2) return false;
        PopSkillInfo();
        return true;
    }

    public override void FixedStep() => navigatorController.u_FixedUpdate();

    public override void Update()
    {
        navigatorController.u_Update();
        scrollView.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        if (navigatorController.topUI != detailInfo)
        {
            navigatorController.DrawItems();
            return;
        }
        lbTime.Draw();
        scrollView.Draw();
    }

    public override void OnPopOver()
    {
        navigatorController.pop2Root();
        detailInfo.OnPopOver();
        skillDetail.OnPopOver();
    }
}
