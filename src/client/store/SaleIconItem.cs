namespace Highmarch.Client;

/// <summary>A sale on the main screen: its picture, its title, and the way there.</summary>
public sealed class SaleIconItem : FullClickItem
{
    public SaleIconItem() => description = new();

    public void Init(Notice data)
    {
        base.Init();
        line.SetVisible(false);
        if (icon != null)
        {
            icon.useTile = true;
            icon.tile = TextureMgr.Instance.IconSpt.GetTile(data.Image);
        }
        btnDefault.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("a_0_square", TextureType.BACKGROUND);
        description?.txt = data.Title;
        btnDefault.OnClick = data.Follow;
    }

    /// <summary>Picture and title together are the button.</summary>
    public override void Draw()
    {
        if (icon is { rect: var a } && description is { rect: var b })
        {
            var (x, y) = (Math.Min(a.X, b.X), Math.Min(a.Y, b.Y));
            btnDefault.rect = new(x, y, Math.Max(a.Right, b.Right) - x, Math.Max(a.Bottom, b.Bottom) - y);
        }
        base.Draw();
    }
}
