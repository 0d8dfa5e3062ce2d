namespace Highmarch.Client;

/// <summary>How the three tags of a bookmark look: the bright picture and its ring show that one is set.</summary>
public static class BookmarkTags
{
    public const string All = "Type_book", Favorite = "Type_xingdi", Friendly = "Type_Peace", Hostile = "Type_Hostility";

    public static void Dress(Button button, Label? ring, string picture, bool on)
    {
        button.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(on ? picture + "2" : picture, TextureType.BUTTON);
        button.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(picture + "2", TextureType.BUTTON);
        ring?.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(on ? "Type_ring" : "Type_ring_dark", TextureType.DECORATION);
    }
}
