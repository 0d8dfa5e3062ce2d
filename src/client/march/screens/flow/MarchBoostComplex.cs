using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The last step of a march: how long it takes, and what may help it.</summary>
public sealed class MarchBoostComplex : MarchStep, IEventHandler
{
    private const int Boss = MarchType.EMAIL_WORLDBOSS;

    public Label l_mtile = null!, l_time = null!;
    public ScrollList scrollView = null!;
    public MarchBuffItem buffTemplate = null!;
    public Button next_Btn = null!;
    /// <summary>What the player's rank does for battles of the campaign.</summary>
    public MarchRankTips rankTips = null!;
    /// <summary>In the war of the alliances its own boosts take the place of the others.</summary>
    public AvaMarchBoost avaBoost = null!;

    /// <summary>Told to the sheet whose page this is.</summary>
    public System.Action? OnTimeChanged;

    private List<MarchBuffItem.Choice> rows = [];
    private bool isWar;
    private RectF scrollPlace;
    /// <summary>What goes along when the player leaves without a new choice.</summary>
    private string before = "";

    public override void Init()
    {
        base.Init();
        l_mtile.setBackground("icon_time", TextureType.ICON);
        scrollView.Init(buffTemplate);
        scrollView.itemDelegate = this;
        if (scrollPlace.Width == 0) scrollPlace = scrollView.rect;   // an earlier opening may have moved it
        rankTips.Init();
        next_Btn.OnClick = OnNextBtnClick;
        avaBoost.OnBoosted = ShowTime;
    }

    /// <summary>What was chosen may make the march faster.</summary>
    private void ShowTime()
    {
        March.Reckon();
        l_time.txt = _Global.timeFormatStr(March.march_time);
        OnTimeChanged?.Invoke();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        title?.txt = TitleText;
        next_Btn.txt = March.GetNextBtnTxt();
        before = March.oneTimeBuffs;
        updateData(March.march_type);
        ShowTime();
    }

    /// <summary>The screen below still shows what was chosen before.</summary>
    public override void OnPop()
    {
        base.OnPop();
        if (March.IsDefaultType()) March.oneTimeBuffs = before;
    }

    public static string TitleText => Datas.getArString(March.march_type == MarchType.COLLECT ? "Newresource.march_Marchnow" : "ModalTitle.March_Now");

    /// <summary>Offers what helps such a march. What was ticked before is forgotten.</summary>
    public void updateData(int marchType)
    {
        March.oneTimeBuffs = "";
        isWar = AvaMarch.IsAvaMarch(marchType);
        if (isWar)
        {
            avaBoost.Init();
            return;
        }
        rankTips.Show(marchType);
        var below = rankTips.isVisible() ? rankTips.rect.Height : 0;
        scrollView.rect = scrollPlace with { Y = scrollPlace.Y + below, Height = scrollPlace.Height - below };
        rows = [.. Offered(WorldBossController.instance.isWorldBoss(March.tx, March.ty) ? Boss : marchType).Select(item => new MarchBuffItem.Choice(item))];
        Shop.Instance.ShowOffers(() => scrollView.SetData(rows));
        scrollView.ResetPos();
    }

    private static int[] Offered(int type) => type switch
    {
        MarchType.TRANSPORT or MarchType.REASSIGN or MarchType.GIANTTPWER => [MarchItems.MarchingSong],
        MarchType.REINFORCE => [.. ForADay, MarchItems.MarchingSong],
        MarchType.PVE or MarchType.ALLIANCEBOSS => [.. ForADay, MarchItems.WarHorn, MarchItems.Bucklers],
        MarchType.COLLECT => ForADay,
        MarchType.COLLECT_RESOURCE => [.. ForADay, MarchItems.StrongAxles],
        Boss => [.. ForADay, MarchItems.BoarSpears, MarchItems.WarHorn, MarchItems.Bucklers, MarchItems.WarDogs, MarchItems.Surgeon],
        _ => [.. ForADay, MarchItems.WarHorn, MarchItems.Bucklers, MarchItems.MarchingSong, MarchItems.WarDogs, MarchItems.Surgeon],
    };

    private static int[] ForADay => [BoostItems.Attack, BoostItems.Defence];

    /// <summary>The item that does the same as this one: only one of the two can go with a march. 0 for none.</summary>
    private static int PartnerOf(int item) => MarchItems.Find(item)?.Rival ?? 0;

    public void handleItemAction(string action, object? param)
    {
        if (action != MarchBuffItem.Ticked || param is not MarchBuffItem.Choice choice) return;
        if (choice.Selected) rows.Find(row => row.Item == PartnerOf(choice.Item))?.Selected = false;
        March.oneTimeBuffs = string.Join(',', rows.Where(row => row.Selected).Select(row => row.Item).Order());
        ShowTime();
    }

    private void OnNextBtnClick()
    {
        if (!March.IsDefaultType())
        {
            March.SendMarch();
            return;
        }
        before = March.oneTimeBuffs;
        MenuMgr.Instance.PopMenu(menuName);
        MenuMgr.Instance.sendNotification(Constant.Notice.SET_MARCH_BUFF, null);
    }

    public override void Update()
    {
        base.Update();
        if (isWar) avaBoost.Update();
        else scrollView.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        l_mtile.Draw();
        l_time.Draw();
        next_Btn.Draw();
    }

    protected override void DrawPage()
    {
        if (isWar) avaBoost.Draw();
        else
        {
            rankTips.Draw();
            scrollView.Draw();
        }
    }

    protected override void OnDestroy()
    {
        avaBoost.Clear();
        base.OnDestroy();
    }

    public void Clear()
    {
        scrollView.Clear();
        avaBoost.Clear();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        Clear();
    }
}
