/*
 * Works out which strip of the screen stays free between the overlay's bars and fits the scene's
 * camera into it. setViewPort measures in overlay units, with a rule for each scene level, stores
 * the strip as fractions of the screen height and passes the living camera to Fit. It has to run
 * again when the bars or the scene change.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The part of the screen that the main overlay leaves to the scene.
public sealed partial class GameMain
{
    private float viewPort_Y, viewPort_H;

    /// <summary>Fits the camera of the scene in front between the overlay's bars.</summary>
    public void setViewPort()
    {
        if (MenuMgr.Instance?.mainChrom is not { BodyElement: { } body } overlay) return;
        var screen = (float)_Global.ScreenHeight;
        // The overlay counts from the top, the view from the foot: on a screen of 960 with the
        // buttons at 800, Y is 160. Without buttons it is 0.
        var view = body.rect with { Y = screen - (overlay.chromBtnsScroll?.rect.Y ?? screen) };
        switch (curScenceLevel)
        {
            // With Foot 100 and Head 80 on 960, the view starts at 90 and is 800 high, reaching 10
            // under either bar.
            case AVA_MINIMAP_LEVEL when MenuMgr.Instance.getMenu("AvaMainChrome") is AvaMainChrome war:
                (view.Y, view.Height) = (war.Covers.Foot - 10, screen - war.Covers.Foot - war.Covers.Head + 20);
                break;
            case WORLD_SCENCE_LEVEL or AVA_MINIMAP_LEVEL: view.Height = screen - overlay.CoordingBarHeight - view.Y + 10; break;
            // Until the campaign's menu exists, the height stays that of the overlay's body.
            case CAMPAIGNMAP_SCENE_LEVEL when !MenuMgr.Instance.hasMenuByName("PveMainChromMenu"): m_resetViewport = true; break;
            case CAMPAIGNMAP_SCENE_LEVEL: (view.Y, view.Height) = (0, screen - (_Global.IsLargeResolution() ? 220 : 140)); break;
            case CHAPTERMAP_SCENE_LEVEL:
                // Returning here keeps the earlier fractions and leaves the camera alone.
                if (MenuMgr.Instance.getMenu("PveMainChromMenu") is not PveMainChromMenu campaign) return;
                (view.Y, view.Height) = (0, screen - ((campaign.menuHead?.rect.Height ?? 0) - 50));
                break;
            case HERO_EXPLORE_LEVEL or ALLIANCE_BOSS_LEVEL or MISTEXPEDITION_LEVEL or HERO_DESTINY_FLAME: (view.Y, view.Height) = (0, screen); break;
            default: view.Height = screen - (overlay.resourceBg?.rect.Center.Y ?? 0) - view.Y; break;
        }
        (viewPort_Y, viewPort_H) = (view.Y / screen, view.Height / screen);
        if (CurrentCamera is { Alive: true } camera) Fit(camera);
    }

    private void Fit(Camera camera)
    {
        switch (curScenceLevel)
        {
            case HERO_DESTINY_FLAME: return;
            case MISTEXPEDITION_LEVEL:
                (camera.View, camera.Size) = (new(0, 0, 1, 1), 8);
                return;
            case CHAPTERMAP_SCENE_LEVEL:
                // Moves the camera with the strip's height: a full screen gives -4.8, three
                // quarters give -3.6.
                camera.Object.LocalPosition = camera.Object.LocalPosition with { Z = viewPort_H * -960 * 0.5f / 100 };
                break;
        }
        camera.View = new(0, viewPort_Y, 1, viewPort_H);
        CampaignInFront?.PlaceSigns();
    }
}
