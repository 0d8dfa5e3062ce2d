/*
 * Turns a skin id into a picture by putting a fixed prefix before it: castles come as tiles,
 * marches as textures of their own.
 */
namespace Highmarch.Client;

/// <summary>How the rows show a skin.</summary>
internal static class SkinPictures
{
    public static void ShowCity(Label picture, string skin)
    {
        picture.useTile = true;
        picture.tile = TextureMgr.Instance.ElseIconSpt.GetTile("i_" + Constant.CITYSKIN_SKINRES_PRE + skin);
    }

    public static void ShowMarch(Label picture, string skin) =>
        picture.Background = TextureMgr.Instance.LoadTexture(Constant.MARCHKIN_SKINRES_PRE + skin, TextureType.MARCHSKIN);
}
