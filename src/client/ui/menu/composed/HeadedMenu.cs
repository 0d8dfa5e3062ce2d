using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The base of full screens with a header and without tabs: wood, and the metal bar below the header.</summary>
public abstract class HeadedMenu : WYXMenu
{
    private const int FrameY = 69, MiddleY = 70;

    /// <summary>What the header is copied from at each opening.</summary>
    public MenuHead? clone_menuHead;
    [Live] public MenuHead? menuHead { get; private set; }

    public override void Init()
    {
        base.Init();
        MakeHead();
    }

    private void MakeHead()
    {
        if (menuHead is not { Alive: true } && clone_menuHead != null) menuHead = clone_menuHead.Object.Copy(Object).Get<MenuHead>();
        menuHead?.Init();
        menuHead?.SetVisible(true);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (menuHead == null) MakeHead();   // a menu of the scene has its Init only once
        bgStartY = MiddleY;
        frameTop?.rect = frameTop.rect with { X = 0, Y = FrameY };
    }

    public override void Update()
    {
        base.Update();
        menuHead?.Update();
    }

    public override void DrawBackground()
    {
        menuHead?.Draw();
        if (!IsPaint()) return;
        DrawMiddleBg();
        frameTop?.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        TryDestroy(menuHead);
        menuHead = null;
    }
}
