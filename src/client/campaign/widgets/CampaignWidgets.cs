using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Signs that stay at their place of the screen, or at the edge of a wide window, while the map moves below them. The overlay's button slides them away.</summary>
public sealed class CampaignWidgets
{
    public const int TYPE_LEADERBOARD = 0, TYPE_HIDDEN_BOSS = 1, TYPE_STAMINA_POTION = 2, TYPE_STARS_IN_CHPATER_VIEW = 3, TYPE_LEADERBOARD_IN_CHAPTER_VIEW = 4, TYPE_PVE_BUFF = 5,
        TYPE_MAIL = 6, TYPE_MAIL_IN_CHAPTER_VIEW = 7, TYPE_STAMINA_POTION_IN_CHAPTER_VIEW = 8, TYPE_PVE_BUFF_IN_CHAPTER = 9, TYPE_NUM = TYPE_PVE_BUFF_IN_CHAPTER + 1;
    public const int NUMBER_TYPE_STAMINA_POTION = 2, NUMBER_TYPE_STARS_IN_CHPATER_VIEW = 3, NUMBER_TYPE_BOSSES = 4, NUMBER_TYPE_STAMINA_POTION_IN_CHAPTER_VIEW = 8;

    private const float Ahead = 50, Away = 4.5f;
    /// <summary>Where they wait: at the end of their way the lowest one still looks out below the head.</summary>
    private const float Gone = 2 * Away;

    /// <summary>By type: on a screen of 640 x 960, from its lower left corner.</summary>
    private static readonly Vector2[] places = [
        new(68, 630), new(68, 530), new(550, 630), new(550, 530), new(68, 630),
        new(68, 730), new(68, 430), new(68, 530), new(550, 630), new(68, 730)];

    private readonly SceneObject?[] m_widgets = new SceneObject?[TYPE_NUM];
    private Camera? m_cam;
    private int m_curSamina = 1000;
    private float moveSpeed = -9, moveDis;
    private bool isMove;

    /// <summary>The bosses whom the player has not seen yet.</summary>
    public int NewBossCount { get; set; }

    /// <summary>The first object of a type keeps its place.</summary>
    public void setWidgetGO(int type, SceneObject go, Camera cam, SceneObject parentXform, string name)
    {
        if (m_widgets[type] != null) return;
        m_widgets[type] = go;
        m_cam = cam;
        go.Name = name;
        foreach (var part in go.All<Renderer>(true)) part.Object.Layers = Stage.Signs;
        go.Attach(parentXform, Keep.Local);
        go.Position = Place(type);
    }

    public void setWidgetEnabled(int type, bool enabled) => m_widgets[type]?.Active = enabled;

    public void setWidgetData(int numberType, int param1, int param2)
    {
        var stamina = numberType is NUMBER_TYPE_STAMINA_POTION or NUMBER_TYPE_STAMINA_POTION_IN_CHAPTER_VIEW;
        var (type, path) = numberType switch
        {
            NUMBER_TYPE_BOSSES => (TYPE_HIDDEN_BOSS, "bossNumberObj/bossNumber"),
            NUMBER_TYPE_STARS_IN_CHPATER_VIEW => (numberType, "star/number"),
            _ => (numberType, "number")
        };
        if (numberType == NUMBER_TYPE_BOSSES) NewBossCount = param1;
        if (m_widgets[type]?.Child(path)?.Get<Caption>() is not { } caption) return;
        if (stamina)
        {
            if (param1 > m_curSamina) SoundMgr.Instance.PlayEffect("wyx_pve_stamina", TextureType.AUDIO_PVE);
            m_curSamina = param1;
        }
        caption.Text = stamina || numberType == NUMBER_TYPE_STARS_IN_CHPATER_VIEW ? $"{Text(param1)}/{Text(param2)}" : Text(param1);
    }

    /// <summary>Called in each frame.</summary>
    public void updatePositions()
    {
        if (m_cam is not { Alive: true }) return;
        if (isMove)
        {
            moveDis += moveSpeed * Stage.Current.Clock.Delta;
            if (moveSpeed > 0 ? moveDis >= Away : moveDis <= 0) (isMove, moveDis) = (false, moveSpeed > 0 ? Away : 0);
        }
        for (var type = 0; type < TYPE_NUM; type++)
            if (m_widgets[type] is { Alive: true } widget)
            {
                var at = Place(type) + new Vector3(0, 0, moveDis == Away ? Gone : moveDis);
                if (widget.Position != at) widget.Position = at;
            }
    }

    /// <summary>Away or back; once more, and they turn where they are.</summary>
    public void ClickHideButton() => (isMove, moveSpeed) = (true, -moveSpeed);

    public static Vector3 relocatePositionFromOriginalResolution(Vector3 point) => new(point.X * Stage.Current.Screen.X / 640, point.Y * Stage.Current.Screen.Y / 960, point.Z);

    private Vector3 Place(int type)
    {
        var (x, y) = (places[type].X, places[type].Y);
        return m_cam!.ToWorld(relocatePositionFromOriginalResolution(new(x < 320 ? x - WindowEdge.Away : x + WindowEdge.Away, y, Ahead)));
    }
}
