/*
 * Makes and runs the flashing lights over the disc and the places of its skills. InitLights builds
 * one light for each place, in the order of armPanel.skills, and one more for the disc, so
 * lights[place] and lights[^1] must keep that order. Promise loops them while a piece is carried,
 * and Open flashes one when the ring reaches its place. UpdateLights ends the promise and moves
 * the visible lights on; DrawLights draws them on the page.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Lights on the disc: what a piece would bring while it is carried, and what has just opened.
public sealed partial class GearArmLevelUpgrade
{
    /// <summary>
    /// Shrink is taken off the whole width and height, half on either side: a box 100 wide at 0
    /// gets a light 70 wide at 15.
    /// </summary>
    private const int Shrink = 30, Flashes = 3;

    /// <summary>A flash for each place of a skill, and the disc's own at the end.</summary>
    private readonly List<FlashLabel> lights = [];
    /// <summary>
    /// Lets UpdateLights put the lights out once, when the promise ends. Without it, the lights of
    /// Open would be hidden in the next frame, as nothing is carried then.
    /// </summary>
    private bool isPromising;

    private void InitLights()
    {
        // Init may run again, and lights left from before would shift the indices.
        lights.Clear();
        foreach (var place in armPanel.skills) lights.Add(Light(place.rect));
        lights.Add(Light(armPanel.centerFore.rect));
        floating.Init();
        floatingSmall.Init();
        bonus.Init();
        bonus.setBackground("payment_light", TextureType.DECORATION);
        bonus.rect = armPanel.star.rect.Moved(armPanel.rect.Position);
        bonus.SetVisible(false);
        bonus.Screenplay!.OnFinish = () => bonus.SetVisible(false);
        isPromising = false;
    }

    /// <summary>
    /// Copies the template and places it in the page's coordinates, because the lights are drawn
    /// outside the panel's group.
    /// </summary>
    private FlashLabel Light(RectF over)
    {
        var light = Copies.Of(flash);
        light.Init();
        (light.tile, light.useTile) = (TextureMgr.Instance.IconSpt.GetTile("city_background2"), true);
        light.rect = new(over.X + armPanel.rect.X + Shrink / 2, over.Y + armPanel.rect.Y + Shrink / 2, over.Width - Shrink, over.Height - Shrink);
        light.mystyle.Normal.TextColor = gain;
        light.SetVisible(false);
        return light;
    }

    /// <summary>Shows what feeding a piece would bring, as long as the piece is carried.</summary>
    private void Promise(Arm food)
    {
        isPromising = true;
        Flash(lights[^1], Datas.getArStringWithParams("Gear.EquipmentEXPPlus", food.ToExperence));
        // With 100 learned and a piece worth 50, the places that open between 100 and 150 light
        // up. Place 0 brings the might of level 1, hence place + 1.
        foreach (var place in armPanel.GetLevelUpIndex(armPanel.Experence, armPanel.Experence + food.ToExperence))
            Flash(lights[place], Datas.getArStringWithParams("Gear.EquipmentMightPlus", _Global.NumFormat(Gear.GetArmLvMight(armPanel.TheArm!.GDSID, place + 1))));
    }

    /// <summary>
    /// The light loops until somebody hides it; here that is UpdateLights.
    /// </summary>
    private static void Flash(FlashLabel light, string text)
    {
        light.txt = text;
        light.SetVisible(true);
        (light.IsLoop, light.Accelerate) = (true, MathF.PI);
        light.Begin(Dim, Bright, 1);
    }

    /// <summary>Lights up a place that the growing ring has come to.</summary>
    private void Open(int place)
    {
        // Not looped, unlike in Flash. UpdateLearning holds the ring for FlashSeconds after
        // calling this, then goes on to the next step.
        var light = lights[place];
        light.txt = "";
        light.SetVisible(true);
        (light.IsLoop, light.Accelerate) = (false, 2 * MathF.PI);
        light.Begin(Dim, Bright, Flashes);
        bonus.SetVisible(true);
        bonus.Begin(0.2f, Bright, Flashes);
        SoundMgr.Instance.PlayRelativeToGear("WYX_2_UnlockGear_v01");
        Rise(floatingSmall, Datas.getArStringWithParams("Gear.EquipmentMightPlus", _Global.NumFormat(Gear.GetArmLvMight(armPanel.TheArm!.GDSID, place + 1))), light.rect);
    }

    private void UpdateLights()
    {
        // True when carried is null as well as when it flies, so the promise ends at the release,
        // not at the landing.
        if (isPromising && carried is not { IsFlying: false })
        {
            isPromising = false;
            foreach (var light in lights) light.SetVisible(false);
        }
        foreach (var light in lights)
            if (light.visible) light.Update();
        if (bonus.visible) bonus.Update();
    }

    private void DrawLights()
    {
        foreach (var light in lights) light.Draw();
        bonus.Draw();
    }
}
