using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A kind of troops and how many there are. A cover can lie over the picture, which goes round as a job does.</summary>
public class TroopListItem : ListItem
{
    public Label? bg;
    /// <summary>The cover is painted with it; its amount is the angle that is still covered.</summary>
    public Material? coverMaterial;
    public ITexture? coverTexture;
    public bool coverIsVisible;
    /// <summary>Where the cover may be seen, on the screen. Without a size there is no cover.</summary>
    public RectF clipScreenRect;
    public float progress;

    [Live] public Material? CoverMaterial { set => coverMaterial = value; }
    [Live] public ITexture? CoverTexture { set => coverTexture = value; }
    [Live] public bool CoverIsVisible { get => coverIsVisible; set => coverIsVisible = value; }
    [Live] public RectF ClipScreenRect { set => clipScreenRect = value; }

    /// <summary>How much of the row is uncovered: 0 for nothing, 1 for all.</summary>
    [Live]
    public float Progress
    {
        get => progress;
        set
        {
            progress = value;
            coverMaterial?.Amount = (1 - value) * MathF.Tau;
        }
    }

    public override void Init()
    {
        base.Init();
        bg?.setBackground("square_black", TextureType.DECORATION);
        bg?.rect = bg.rect with { Width = rect.Width, Height = rect.Height };
    }

    public override void SetRowData(object? data)
    {
        if (data is not DisplayData troop) return;
        if (icon != null) (icon.useTile, icon.tile) = (true, troop.TroopIconTile);
        title?.txt = troop.TroopName;
        description?.txt = _Global.NumFormat(troop.troopCount);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bg?.Draw();
        Gui.Current.EndGroup();
        base.Draw();
        if (clipScreenRect.Width > 0 && clipScreenRect.Height > 0) DrawProgressCover();
    }

    public void DrawProgressCover()
    {
        if (!coverIsVisible || icon == null || coverTexture == null) return;
        Gui.Current.BeginGroup(rect);
        var (place, seen) = (icon.rect, _Global.CalcScreenRect(icon.rect));
        if (seen.Height > 0 && seen.Bottom >= clipScreenRect.Y && seen.Y <= clipScreenRect.Bottom)
        {
            var top = Math.Max(0, (clipScreenRect.Y - seen.Y) / seen.Height);
            var high = Math.Min(1, (clipScreenRect.Bottom - seen.Y) / seen.Height) - top;
            Gui.Current.Picture(new(place.X, place.Y + top * place.Height, place.Width, high * place.Height), coverTexture, new(0, top, 1, high), material: coverMaterial);
        }
        Gui.Current.EndGroup();
    }

    /// <summary>What a row shows.</summary>
    public class DisplayData
    {
        public int troopId, troopCount;

        public DisplayData() { }
        public DisplayData(int id, int count) => (troopId, troopCount) = (id, count);
        public DisplayData(DisplayData other) : this(other.troopId, other.troopCount) { }

        public Tile TroopIconTile => TextureMgr.Instance.UnitSpt.GetTile("ui_" + troopId.ToString(CultureInfo.InvariantCulture));
        public string TroopName => Datas.getArString("unitName.u" + troopId.ToString(CultureInfo.InvariantCulture));
    }
}
