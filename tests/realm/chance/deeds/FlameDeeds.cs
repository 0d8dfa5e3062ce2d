/*
 * Lights the next flame of an awakened hero, or draws a burning one anew. Touch opens the hero's
 * mountain and touches a fire in the scene; the deeds then press the buttons and promise what
 * HeroDeeds.Taken reads.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The flame of an awakened hero is lit and drawn anew, on its mountain.</summary>
internal static class FlameDeeds
{
    [Deed]
    private static bool LightAFire(Wanderer game) =>
        Touch(game, lit: false) && game.Order("-Light-", HeroDeeds.Taken(game));

    [Deed]
    private static bool DrawAFireAnew(Wanderer game)
    {
        if (!Touch(game, lit: true) || !game.Press("Destinyflame.buff7")) return false;
        return game.Order("Common.Confirm", HeroDeeds.Taken(game));
    }

    /// <summary>A fire that burns, or the next one.</summary>
    private static bool Touch(Wanderer game, bool lit)
    {
        if (!HeroDeeds.OpenAHero(game, "Heroawake.DF") || !game.Press("Heroawake.DF") || !game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "HeroDestinyFlameMenu", 15)) return false;
        game.Rest();
        var mountain = GameMain.Instance.GetHeroDestinyFlameController()!;
        var fires = mountain.flamePositionLst.Where(fire => fire.isLighted == lit);
        // Any burning fire will do for a new draw, but lighting takes the first unlit one in the
        // list's order.
        if ((lit ? game.One(fires) : fires.FirstOrDefault()) is not { } one) return false;
        // The fire is no widget, so its place is turned into a screen point by the scene's camera.
        game.Touch(mountain.sceneCamera!.ToScreen(one.Object.Position));
        return true;
    }
}
