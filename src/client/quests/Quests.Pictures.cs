namespace Highmarch.Client;

// How quests look.
public sealed partial class Quests
{
    private const string ButtonPicture = "999", LandPicture = "7";

    /// <summary>Puts the quest's picture on a label. Those of the atlas may give it their own size.</summary>
    public void SetQuestTexture(Label label, int questId, bool useTileSize)
    {
        var image = Find(questId)?["image"];
        var name = _Global.GetString(image?["a1"]);
        label.mystyle.Normal.Background = null;
        label.useTile = false;
        var folder = _Global.GetString(image?["a0"]) switch { ButtonPicture => TextureType.BUTTON, LandPicture => TextureType.MAP17D3A_TILE, _ => null };
        if (folder != null) label.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(name, folder);
        else if (getTexture(questId) is { } tile)
        {
            (label.useTile, label.tile) = (true, tile);
            if (useTileSize) (label.rect.Width, label.rect.Height) = (tile.rect.Width, tile.rect.Height);
        }
    }

    /// <summary>The picture out of the atlas; null when it is none of those.</summary>
    public Tile? getTexture(int questId)
    {
        var image = Find(questId)?["image"];
        return _Global.GetString(image?["a0"]) is ButtonPicture or LandPicture ? null : TextureMgr.Instance.BuildingSpt.FindTile(_Global.GetString(image?["a1"]));
    }
}
