using System.Numerics;

namespace Highmarch.Client;

/// <summary>The base of what opens beside a fire on the mountain: the scene behind it stays bright, and a tap elsewhere closes it.</summary>
public abstract class FlamePopMenu : WYXMenu, IOverlay
{
    public ComposedUIObj composedUIObj = null!;
    public Image bgImg = null!;
    public ScrollList scrollList = null!;
    /// <summary>Keeps taps on the sheet from what lies behind it.</summary>
    public Button bgBlockBtn = null!;
    /// <summary>Covers everything around the sheet; a tap there closes it.</summary>
    public Button closehBtn = null!;

    /// <summary>The place of the flame that the sheet is about, from 1 to 6.</summary>
    protected int positionIndex { get; private set; } = -1;
    protected int equipedSkillIndex { get; private set; } = -1;

    protected static HeroDestinyFlameManager Flame => HeroDestinyFlameManager.GetInstance();

    protected abstract UIObject[] Parts { get; }
    protected abstract ListItem Row { get; }
    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        composedUIObj.component = [bgImg, .. Parts, bgBlockBtn];
        composedUIObj.Init();
        closehBtn.Init();
        scrollList.Init(Row);
        bgBlockBtn.rect = bgImg.rect;
        closehBtn.OnClick = OnCloseBtnClick;
    }

    public override void OnPush(object? param)
    {
        if (backgroundMenu?.bgLabel is { } sheet) (sheet.alphaEnable, sheet.alpha) = (true, 0);
        base.OnPush(param);
        if (param is not FlamePlace place) return;
        (positionIndex, equipedSkillIndex) = (place.PositionIndex, place.SkillIndex);
        if (place.Rect is { } at) composedUIObj.setXY(at.X, at.Y);
    }

    protected void Fill(System.Collections.IList rows)
    {
        scrollList.SetData(rows);
        scrollList.MoveToTop();
        scrollList.ResetPos();
    }

    public bool isHitUI(Vector2 pos) => visible;
    public void OnCloseBtnClick() => MenuMgr.Instance.PopMenu(GetType().Name);

    public override void Update() => scrollList.Update();

    public override void DrawItem()
    {
        composedUIObj.Draw();
        closehBtn.Draw();
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        base.OnPopOver();
    }
}
