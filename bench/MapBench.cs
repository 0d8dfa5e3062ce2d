using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>The world map near a grown city, with the armies of its neighbours, drawn in strips on all cores.</summary>
public static class MapBench
{
    public static Action AtRest() => Frames(static (_, _) => { });
    /// <summary>From the farthest zoom, to and fro.</summary>
    public static Action Dragged() => Frames(SceneBench.Drag);
    public static Action WideDragged() => Frames(SceneBench.Drag, 1920, 1080);
    /// <summary>From far to near and back, as fast as a wheel turns.</summary>
    public static Action WideZoomed() => Frames(SceneBench.Zoom, 1920, 1080);

    /// <summary>After each answer that tells something new all tiles in sight are set anew.</summary>
    public static Action WideSetAnew() => Frames(static (_, _) => GameMain.Instance.getMapController()!.Field!.ForgetAll(), 1920, 1080);

    /// <summary>The field of the alliance war with 80 outposts and 60 armies in sight, from the farthest zoom.</summary>
    public static Action WarDragged() => Frames(SceneBench.Drag, level: GameMain.AVA_MINIMAP_LEVEL);
    public static Action WarAtRest() => Frames(static (_, _) => { }, level: GameMain.AVA_MINIMAP_LEVEL);

    private static void Crowd()
    {
        var (seed, now, dice) = (GameMain.Ava.Seed, (int)GameMain.unixtime, new Random(1));
        int X() => Math.Clamp(seed.MyOutPostTileX - 5 + dice.Next(10), 1, 80);
        int Y() => Math.Clamp(seed.MyOutPostTileY - 8 + dice.Next(16), 1, 80);
        var told = new PBMsgAVAMap();
        for (var x = -5; x < 5; x++)
            for (var y = -4; y < 4; y++)
                told.tile.Add(new() {
                    xcoord = seed.MyOutPostTileX + x, ycoord = seed.MyOutPostTileY + y,
                    tileId = (seed.MyOutPostTileY + y - 1) * 80 + seed.MyOutPostTileX + x,
                    tileType = Constant.TileType.TILE_TYPE_AVA_PLAYER, userId = 100 + x, allianceId = 1 + (x & 1),
                    protectTime = y % 2 == 0 ? now + 900 : 0 });
        MapControllerAVAImp.Take(told);
        for (var id = 1; id <= 60; id++)
            AvaMarchController.instance.AddMarch(new() {
                marchId = 5000 + id, fromPlayerId = 900 + id, fromX = X(), fromY = Y(), toX = X(), toY = Y(),
                marchType = Constant.AvaMarchType.ATTACK, marchStatus = 1, startTimeStamp = now - 60, endTimeStamp = now + 900,
                oneWayTime = 960 });
        GameMain.Instance.forceRepaintWorldMap2();
    }

    private static Action Frames(Action<Input, int> play, int width = 640, int height = 960, int level = GameMain.WORLD_SCENCE_LEVEL)
    {
        var (game, host) = SceneBench.Open(width, height);
        if (level == GameMain.AVA_MINIMAP_LEVEL) GameMain.Ava.Seed.RequestAvaSeed();
        else GameMain.Instance.loadLevel(level);
        game.Until("the map", () => GameMain.Instance.curSceneLev() == level);
        if (level == GameMain.AVA_MINIMAP_LEVEL) Crowd();
        return SceneBench.Frames(game, host, play, 300);
    }
}
