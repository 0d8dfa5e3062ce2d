using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows on the maps of the campaign how long the luck lasts, or for how many marches. Without any nothing is there to tap.</summary>
public sealed class PveBuff : Component
{
    private const double Interval = 0.5;

    public SceneObject? timeBG, time, icon;

    private double lastUpdateTime = double.MinValue;

    protected override void OnStart()
    {
        if (icon?.Get<Sprite>() is { } sprite) sprite.Picture = TextureMgr.Instance.LoadTexture("buff_Clover", TextureType.ICON);
    }

    protected override void OnFrame()
    {
        var now = Stage.Current.Clock.Real;
        if (now - lastUpdateTime < Interval) return;
        lastUpdateTime = now;
        var runs = LuckBuff.Runs;
        foreach (var part in (SceneObject?[])[timeBG, time, icon]) part?.Active = runs;
        if (runs && time?.Get<Caption>() is { } caption) caption.Text = LuckBuff.Uses >= 1 ? Text(LuckBuff.Uses) : _Global.timeFormatStr(LuckBuff.End - GameMain.unixtime);
    }
}
