using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A gift for each of the first days on which the returned ruler comes.</summary>
public sealed class NewRecallEventDailyLoginMenu : NewRecallEventPage
{
    private const int Days = 7;

    public SimpleLabel imageBg = null!;
    public Label titleTextLabel = null!;
    public NewRecallEventDailyLoginMenuItem itemTemplate = null!;
    /// <summary>The places of the days on the page.</summary>
    public RectF[] dailyLoginItemRectList = [];

    private readonly List<NewRecallEventDailyLoginMenuItem> dailyLoginItemList = [];

    public override void Init()
    {
        base.Init();
        imageBg.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("NewRecallEventDailyLogin_Icon", TextureType.NEWREACLLEVENT);
        titleTextLabel.txt = Datas.getArString("RecallEvent.Text1");
        Clear();
        for (var day = 0; day < Days; day++)
        {
            var row = Copies.Of(itemTemplate);
            row.Init();
            row.SetVisible(false);
            if (day < dailyLoginItemRectList.Length) row.rect = dailyLoginItemRectList[day];
            dailyLoginItemList.Add(row);
        }
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Manager.RequestNewRecallEventDailyLoginInfo(RefershDailyLoginDataInfo);
    }

    private void RefershDailyLoginDataInfo()
    {
        if (Manager.GetManageNewRecallEventDailyLoginData() is not { } login) return;
        foreach (var (row, day) in dailyLoginItemList.Zip(login.rewardsList))
        {
            row.SetRowData((login, day));
            row.SetVisible(true);
        }
    }

    public override void Update()
    {
        base.Update();
        foreach (var row in dailyLoginItemList) row.Update();
    }

    public override void Draw()
    {
        imageBg.Draw();
        DrawHead();
        titleTextLabel.Draw();
        foreach (var row in dailyLoginItemList) row.Draw();
    }

    private void Clear()
    {
        foreach (var row in dailyLoginItemList) TryDestroy(row);
        dailyLoginItemList.Clear();
    }

    public override void OnPopOver() => Clear();
}
