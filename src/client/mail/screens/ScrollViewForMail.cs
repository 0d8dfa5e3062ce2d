namespace Highmarch.Client;

/// <summary>The mailbox's lists. They leave their layout to the screen, which lays out the one that is seen, in each frame.</summary>
public sealed class ScrollViewForMail : ScrollView
{
    public override void Update()
    {
        if (!scrollAble) return;
        Move();
        newComponent?.Update();
        scrollBar?.UpdateData();
    }

    public override void Draw()
    {
        if (visible) WYXMenu.TellListEnd(rect.Y + Math.Min(rect.Height, ContentHeight));
        base.Draw();
    }
}
