using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a wide window shows around the ground of city and fields. Nobody can go there.</summary>
internal static class Surroundings
{
    private const int Pieces = 4;
    private static readonly Color Spring = new(0.45f, 0.64f, 0.28f), Autumn = new(0.64f, 0.61f, 0.28f);

    /// <summary>Lays the land around a scene's ground; another look replaces the one before.</summary>
    public static void Dress(SceneObject scene, string look)
    {
        for (var side = 0; side < Pieces; side++)
        {
            var name = "around" + side;
            var land = (scene.Child(name) ?? SceneSprites.New(name, scene)).Get<Backdrop>() ?? scene.Child(name)!.Add<Backdrop>();
            var piece = Grounds.Around(side);
            (land.Picture, land.Size, land.Color) = (TextureMgr.Instance.FindPicture($"{look}_around_{side}"), new(piece.Across, piece.Down), look.EndsWith('2') ? Autumn : Spring);
            land.Object.LocalPosition = new(piece.Left + piece.Across / 2, -0.1f, piece.Top - piece.Down / 2);     // the ground lies on its edges
        }
    }

    /// <summary>The pictures that a wide window shows around a scene; none in another.</summary>
    public static IEnumerable<ITexture> Seen(SceneObject scene) => Seen(scene.All<Backdrop>(true).Select(piece => piece.Picture));
    public static IEnumerable<ITexture> Seen(string look) => Seen(Enumerable.Range(0, Pieces).Select(side => TextureMgr.Instance.FindPicture($"{look}_around_{side}")));
    private static IEnumerable<ITexture> Seen(IEnumerable<ITexture?> pictures) => Stage.Current.Window.X >= 0 ? [] : pictures.OfType<ITexture>();

    /// <summary>What is seen of a city in a scene, "c" inside its wall and "f" in its fields, and around it.</summary>
    public static IReadOnlyCollection<ITexture> Seen(int cityId, string scene)
    {
        var (order, isCity) = (GameMain.Instance.getCityOrderWithCityId(cityId), scene == "c");
        var look = 2 - order % 2;
        var wall = Building.Instance.getMaxLevelForType(Constant.Building.WALL, cityId) is > 0 and var high
            ? PictureOf(Constant.Building.WALL, high) : CityController.GetAnimationSpriteNameForWall(0);
        var standing = Building.Instance.getAll(cityId).Select(record => record.AsSlot).Where(slot => slot.Slot < FieldsController.FirstSlot == isCity)
            .Select(slot => InSeason(PictureOf(slot.Type, slot.Level), order));
        string[] all = [$"c{look}_{scene}_1", $"w{look}_{scene}_1", .. isCity ? [$"g{look}_c_1", wall, wall + "_on"] : Array.Empty<string>(), .. standing];
        return [.. all.Distinct().Select(TextureMgr.Instance.FindPicture).OfType<ITexture>(), .. Seen($"{scene}{look}")];

        string PictureOf(int type, int level) => Building.Instance.getBuildingImgName(order, type, level);
    }

    /// <summary>Every second city lies in autumn: what stands on grass has a picture for it.</summary>
    public static string InSeason(string picture) => InSeason(picture, GameMain.Instance.getCurCityOrder());

    internal static string InSeason(string picture, int order) => order % 2 == 0 && picture.Split('_') is [_, _, "1" or "2", _] ? picture + "_late" : picture;

    public static void Season(SceneObject standing)
    {
        foreach (var sprite in standing.All<Sprite>(true))
            if (InSeason(sprite.Object.Name) is var name && name != sprite.Object.Name && TextureMgr.Instance.FindPicture(name) is { } late) sprite.Picture = late;
    }

    /// <summary>Lets the city's wall go on to both sides.</summary>
    public static void GoOn(SceneObject wall, string name)
    {
        if (wall.Get<Sprite>()?.Shown is not { } picture || TextureMgr.Instance.FindPicture(name + "_on") is not { } more) return;
        var size = more.Size / PictureRenderer.PictureUnits;
        foreach (var way in (ReadOnlySpan<int>)[-1, 1])
        {
            var part = SceneSprites.New("on", wall).Add<Backdrop>();
            (part.Picture, part.Size, part.Color) = (more, size, Color.Clear);
            part.Object.LocalPosition = new(way * (picture.Size.X / PictureRenderer.PictureUnits + size.X) / 2, 0, 0);
        }
    }
}
