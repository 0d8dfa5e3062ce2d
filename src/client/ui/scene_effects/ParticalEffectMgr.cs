using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Decides when snow and fireworks play over the scenes, and where. Times are those of the server's clock.</summary>
public sealed partial class ParticalEffectMgr
{
    private const string SnowTemplate = "Effect/Snow/snow", FireworkTemplate = "Effect/Firework/fireworkEffect", StateMessage = "setEffectState";
    private const int Rain = 0, Snow = 1, Firework = 2, ChatFirework = 3, snowTime = 60;

    private SceneObject? snow, rain, firework;
    private int curSceneLevel;
    private bool enable, isSnowing;
    private long snowStartTime;

    public static ParticalEffectMgr getInstance() => Stage.Current.One<ParticalEffectMgr>();

    private static long Now => GameMain.unixtime;
    private static SceneObject? cityTrans => GameMain.Instance.getMapViewControllerTransform(0);

    /// <summary>The scene in front, for those scenes that show effects.</summary>
    private SceneObject? Anchor => curSceneLevel switch
    {
        GameMain.CITY_SCENCE_LEVEL => cityTrans,
        GameMain.FIELD_SCENCE_LEVEL => GameMain.Instance.getMapViewControllerTransform(1),
        GameMain.WORLD_SCENCE_LEVEL => GameMain.Instance.getMapViewControllerTransform(2),
        GameMain.AVA_MINIMAP_LEVEL => GameMain.Instance.getMapController2()?.Object,
        _ => null,
    };

    /// <summary>Lets effects play, once the first scene stands.</summary>
    public void init()
    {
        isPlayChatFirework = isPlayFestivalFirework = false;
        enable = true;
        calculateFireworkPara();
    }

    public void setEffectEnable(bool enable) => this.enable = enable;
    public bool isEffectDisable() => !enable || _Global.IsLowEndProduct();

    /// <summary>0 rain, 1 snow, 3 a firework over the city; nothing while effects are switched off.</summary>
    public void playEffect(int type)
    {
        if (isEffectDisable()) return;
        switch (type)
        {
            case Rain: Ready(ref rain, SnowTemplate)?.Send(StateMessage, "on"); break;
            case Snow: PlaySnow(); break;
            case ChatFirework: PlayChatFirework(); break;
        }
    }

    /// <summary>Ends an effect: 0 is the rain, 1 the snow, 2 the firework.</summary>
    public void stopEffect(int type)
    {
        if (isEffectDisable()) return;
        switch (type)
        {
            case Rain: rain?.Send(StateMessage, "off"); break;
            case Snow: StopSnow(); break;
            case Firework: StopFirework(); break;
        }
    }

    public void stopAllEffect()
    {
        foreach (var type in (int[])[Rain, Snow, Firework]) stopEffect(type);
    }

    public void onScenceChanged(int sceneLevel)
    {
        curSceneLevel = sceneLevel;
        if (Anchor != null) PlaceSnow();
    }

    /// <summary>Hides the effects while something else fills the screen; their times run on, and each comes back with its next start.</summary>
    public void SetAllEffectActive(bool bActive)
    {
        snow?.Active = bActive;
        rain?.Active = bActive;
        firework?.Active = bActive;
    }

    /// <summary>To be called at every fixed step.</summary>
    public void Update()
    {
        if (isEffectDisable()) return;
        if (isSnowing && Now > snowStartTime + snowTime) StopSnow();
        UpdateChatFirework();
        UpdateFestivalFirework();
    }

    private void PlaySnow()
    {
        if (isSnowing) return;
        (isSnowing, snowStartTime) = (true, Now);
        PlaceSnow();
    }

    private void StopSnow()
    {
        snow?.Send(StateMessage, "off");
        isSnowing = false;
    }

    /// <summary>Brings the snow into the scene in front. It may have gone down with the scene that it fell on.</summary>
    private void PlaceSnow()
    {
        if (Anchor is not { } anchor) return;           // caves have no weather
        if (!isSnowing && snow is not { Alive: true } || Ready(ref snow, SnowTemplate) is not { } flakes) return;
        flakes.Attach(anchor, Keep.Local);
        flakes.LocalPosition = new(0, 25, 17);
        if (!isSnowing) return;
        flakes.Active = true;
        flakes.Send(StateMessage, "on");
    }

    /// <summary>The effect's object, made when there is none.</summary>
    private static SceneObject? Ready(ref SceneObject? effect, string template) =>
        effect is { Alive: true } ? effect : effect = TextureMgr.Instance.LoadPrefab(template)?.Copy();
}
