/*
 * Casts the pointer through the camera each frame, moves one object to the hit and, while the
 * pointer is held, leaves copies of the selected object there. Keys and a GUI button change the
 * selection through Turn. Two cooldowns, run down in OnFrame, space out the copies and the key
 * steps.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A tool for scenes: puts copies of objects where the pointer meets the ground.</summary>
public sealed class Raycast : Component
{
    private const float Pause = 0.1f;

    /// <summary>The camera through which the pointer is followed to the ground.</summary>
    public Camera? camera;
    /// <summary>The object that follows the pointer.</summary>
    public SceneObject? moveThis;
    public SceneObject[] createThis = [];

    private float cooldown, changeCooldown;
    private int selected;

    protected override void OnFrame()
    {
        var (stage, input) = (Object.Stage, Object.Stage.Input);
        if (cooldown > 0) cooldown -= stage.Clock.Delta;
        if (changeCooldown > 0) changeCooldown -= stage.Clock.Delta;
        if (camera != null && moveThis != null && stage.Cast(camera, input.Pointer) is { } hit)
        {
            moveThis.Position = hit.Point;
            // With an empty createThis, selected stays 0 and the last test bars the index.
            if (input.Held() && cooldown <= 0 && selected < createThis.Length)
            {
                createThis[selected].Copy().Position = hit.Point;
                cooldown = Pause;
            }
        }
        if (input.Events.Exists(static e => e.Letter == " ") || input.KeyDown(GuiKey.Up)) Choose(1);
        else if (input.KeyDown(GuiKey.Down)) Choose(-1);
    }

    protected override void OnGui()
    {
        // The button is called first, so it is drawn during the pause too; only the turn is held
        // back.
        if (Gui.Current.Button(this, new(30, 360, 200, 80), next, Gui.Current.Skin.Button) && changeCooldown <= 0) Turn(1);
    }

    private readonly GuiContent next = new("Next");

    private void Choose(int by)
    {
        if (changeCooldown > 0) return;
        Turn(by);
        changeCooldown = Pause;
    }

    private void Turn(int by)
    {
        // Adding the length keeps a step back from going negative: with 3 objects, (0 - 1 + 3) % 3
        // = 2.
        if (createThis.Length > 0) selected = (selected + by + createThis.Length) % createThis.Length;
    }
}
