using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A kind of troops or defences: its picture with type, tier and lock. Each part may be missing.</summary>
public sealed class UnitIcon : UIObject
{
    private const int PictureWidth = 70;

    /// <summary>A star for each tier.</summary>
    public StarRating? level;
    public Label? l_type, l_ribbon, icon, l_lock;
    /// <summary>Shows the large picture where there is one, and leaves the stars where they are.</summary>
    public bool m_useHighResolution;

    public override void Init()
    {
        base.Init();
        foreach (var part in (Label?[])[icon, l_lock, l_ribbon, l_type])
            if (part != null) (part.useTile, part.tile) = (true, TextureMgr.Instance.IconSpt.GetTile(part == l_ribbon ? "level_system_bg" : null));
        if (level == null) return;
        level.Text = "";
        level.image = TextureMgr.Instance.LoadTexture("icon_quest_recommend", TextureType.ICON);
    }

    /// <summary>Whether the picture is drawn directly, which lists allow for rows that are seen whole.</summary>
    [Live]
    public bool DrawTileByGraphics
    {
        set
        {
            icon?.drawTileByGraphics = value;
            l_lock?.drawTileByGraphics = value;
            l_ribbon?.drawTileByGraphics = value;
            l_type?.drawTileByGraphics = value;
            level?.drawTileByGraphics = value;
        }
    }

    [Live]
    public bool UnitLock { set => l_lock?.TileName = value ? "icon_lock2" : ""; }

    [Live]
    public int UnitId
    {
        set
        {
            var name = "ui_" + value.ToString(CultureInfo.InvariantCulture);
            if (m_useHighResolution && TextureMgr.Instance.IconSpt.FindTile(name + "_H") is { } large) icon?.tile = large;
            else icon?.TileName = name;
        }
    }

    [Live]
    public int UnitType { set => l_type?.TileName = "troop_type" + value.ToString(CultureInfo.InvariantCulture); }

    [Live]
    public int UnitLevel
    {
        set
        {
            if (level == null) return;
            level.Rate = value;
            if (!m_useHighResolution) level.rect.X = (PictureWidth - value * level.starWidth) / 2;
        }
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        icon?.Draw();
        l_lock?.Draw();
        l_ribbon?.Draw();
        l_type?.Draw();
        level?.Draw();
        gui.EndGroup();
    }

    public override void OnPopOver()
    {
        level?.OnPopOver();
        l_type?.OnPopOver();
        l_ribbon?.OnPopOver();
        l_lock?.OnPopOver();
        icon?.OnPopOver();
        TryDestroy(this);
    }
}
