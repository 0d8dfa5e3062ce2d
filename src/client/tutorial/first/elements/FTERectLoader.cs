using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Where an element of a step lies: a place of its own, or on or beside a widget of an open screen or an object of the scene.</summary>
public static class FTERectLoader
{
    private const float Rough = 0.25f, Gap = 9;
    /// <summary>The lowest row of the overlay's head, under which a building may reach.</summary>
    private const string OverlayRow = "MainChrom.btnBuildQueue";
    private const byte Shadow = 150;
    private static readonly RectF Whole = new(0, 0, 1, 1);

    /// <summary>Where the box goes, seen from its target. Any other number: into the target's corner.</summary>
    public const int DockOn = 0, DockAbove = 1, DockRight = 2, DockBelow = 3, DockLeft = 4;

    /// <summary>A fixed place, or one that is told anew with each call.</summary>
    public static (RectF?, Func<RectF>?) GetRectInfo(HashObject? hashObj)
    {
        var info = new rectInfo(hashObj);
        return info.track ? (null, info.Place) : (info.Place(), null);
    }

    /// <summary>The place that follows the record's target; none when it has no target.</summary>
    internal static Func<RectF>? Following(HashObject? hashObj) => new rectInfo(hashObj) { track = true } is { HasTarget: true } info ? info.Place : null;

    /// <summary>The record's widget, as a text for <see cref="ScreenPath"/>.</summary>
    internal static string? WidgetOf(HashObject? hashObj) =>
        hashObj?["refMenuItem"] is { } menu ? $"{_Global.GetString(menu["menuName"])}.{_Global.GetString(menu["uiName"])}" : null;

    internal static RectF Dock(RectF r, int dockType, float w, float h) => dockType switch
    {
        DockOn => r,
        DockAbove => new(r.X - (w - r.Width) / 2, r.Y - h, w, h),
        DockRight => new(r.Right, r.Y - (h - r.Height) / 2, w, h),
        DockBelow => new(r.X - (w - r.Width) / 2, r.Bottom, w, h),
        DockLeft => new(r.X - w, r.Y - (h - r.Height) / 2, w, h),
        _ => new(r.X, r.Y, w, h),
    };

    /// <summary>The share of a picture in which there is more than shadow.</summary>
    internal static RectF Filled(ITexture picture)
    {
        using var pixels = picture.Image(Rough).PeekPixels();
        if (pixels == null) return Whole;
        int left = pixels.Width, top = pixels.Height, right = 0, bottom = 0;
        for (var y = 0; y < pixels.Height; y++)
            for (var x = 0; x < pixels.Width; x++)
                if (pixels.GetPixelColor(x, y).Alpha > Shadow) (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        return right == 0 ? Whole : new((float)left / pixels.Width, (float)top / pixels.Height, (float)(right - left) / pixels.Width, (float)(bottom - top) / pixels.Height);
    }

    private sealed class rectInfo(HashObject? told)
    {
        private readonly RectF fixedRect = new(_Global.FLOAT(told?["x"]), _Global.FLOAT(told?["y"]), _Global.FLOAT(told?["width"]), _Global.FLOAT(told?["height"]));
        private readonly string? widget = WidgetOf(told);
        private readonly string? objNodeName = told?["refGameItem"] is { } thing ? _Global.GetString(thing["objNodeName"]) : null;
        private readonly int widgetDock = _Global.INT32(told?["refMenuItem"]?["dockType"]), sceneDock = _Global.INT32(told?["refGameItem"]?["dockType"]);
        // PERF: looked for by its name only when it has gone.
        private SceneObject? found;
        private PictureRenderer? shown;
        private ITexture? seen;
        private long frame = -1;
        private RectF place;
        private RectF body = Whole;

        public bool track = _Global.GetBoolean(told?["track"]);

        public bool HasTarget => widget != null || objNodeName != null;

        /// <summary>PERF: button, light, hand and dark ask for it several times a frame.</summary>
        public RectF Place()
        {
            if (frame == Stage.Current.Clock.Frame) return place;
            frame = Stage.Current.Clock.Frame;
            return place = Look();
        }

        private RectF Look()
        {
            if (OfWidget() is { } onScreen) return Dock(onScreen, widgetDock, fixedRect.Width, fixedRect.Height);
            return OfScene() is { } inScene ? Dock(inScene, sceneDock, fixedRect.Width, fixedRect.Height) : fixedRect;
        }

        private RectF? OfWidget()
        {
            if (widget == null) return null;
            if (track) return ScreenPath.Place(widget);
            return ScreenPath.Find(widget) switch
            {
                UIObject it => it.rect,
                UIElement it => it.rect,
                _ => null,
            };
        }

        private RectF? OfScene()
        {
            if (objNodeName == null || Stage.Current.Has<GameMain>()?.CurrentCamera is not { Alive: true } camera) return null;
            if (found is not { Alive: true, Visible: true })
            {
                found = Stage.Current.Find(objNodeName);
                shown = found?.All<PictureRenderer>().FirstOrDefault();
            }
            return found != null && camera.Bounds(found) is { } around ? Free(Body(around, shown?.Shown)) : null;
        }

        private static RectF Free(RectF building)
        {
            var top = ScreenPath.Place(OverlayRow)?.Bottom + Gap ?? 0;
            return building.Y < top && building.Bottom > top ? building with { Y = top, Height = building.Bottom - top } : building;
        }

        /// <summary>Pictures of buildings are as high as the tallest of their kind: the air above a small one is no part of it.</summary>
        private RectF Body(RectF around, ITexture? picture)
        {
            if (picture != seen) (seen, body) = (picture, picture == null ? Whole : Filled(picture));
            return new(around.X + around.Width * body.X, around.Y + around.Height * body.Y, around.Width * body.Width, around.Height * body.Height);
        }
    }
}
