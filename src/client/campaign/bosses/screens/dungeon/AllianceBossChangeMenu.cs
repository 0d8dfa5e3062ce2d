using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A boss has fallen and a new layer is open, or the whole dungeon is empty. It goes by itself.</summary>
public sealed class AllianceBossChangeMenu : PopMenu
{
    public Label? headImg, title1, congratulations, tipsDesc;
    /// <summary>Seconds after which the page closes by itself.</summary>
    public int closeTime = 3;
    public RectOffset frameOffset;

    private float curTime;
    private Action? overFunc;

    public override void Init()
    {
        base.Init();
        DungeonFrame.Default(headImg, "hiddenbossname");
        DungeonFrame.Default(congratulations, "Brown_Gradients2");
        congratulations?.txt = Datas.getArString("Dungeon.NextLevel_SubTitle");
        overFunc = null;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        curTime = 0;
        overFunc = param as Action;
        var dungeon = AllianceBossController.Instance;
        var isCleared = dungeon.IsLast() && dungeon.curBossHp <= 0;
        title1?.txt = Text(isCleared ? "Dungeon.Clearance_Title" : "Dungeon.NextLevel_Title");
        tipsDesc?.txt = Text(isCleared ? "Dungeon.Clearance_Desc" : "Dungeon.NextLevel_Desc");

        string Text(string key) => isCleared ? Datas.getArString(key) : Datas.GetFormattedString(key, dungeon.curLayer + 1);
    }

    public override void Update()
    {
        base.Update();
        if (curTime >= closeTime && curTime > 0) return;
        curTime += Stage.Current.Clock.Delta;
        if (curTime >= closeTime) MenuMgr.Instance.PopMenu("AllianceBossChangeMenu");
    }

    public override void resetLayout() => ResetLayoutWithRectOffset(frameOffset);

    /// <summary>However it was closed, who opened it goes on.</summary>
    public override void OnPopOver()
    {
        base.OnPopOver();
        var then = overFunc;
        overFunc = null;        // this may come twice
        then?.Invoke();
    }

    public override void DrawItem() => tipsDesc?.Draw();

    public override void DrawLastItem()
    {
        headImg?.Draw();
        title1?.Draw();
        congratulations?.Draw();
    }
}
