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
}
