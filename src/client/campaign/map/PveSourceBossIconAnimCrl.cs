/*
 * Tints the object's sprite grey or back to white, either by a direct call or through the messages
 * "IconGray" and "IconNormal".
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A monster that sleeps is grey.</summary>
public sealed class PveSourceBossIconAnimCrl : Component
{
    private static readonly Color grey = new(120 / 255f, 120 / 255f, 120 / 255f, 220 / 255f);

    public void IconGray() => Paint(grey);
    public void IconNormal() => Paint(Color.White);

    protected override bool OnMessage(string message, object? value)
    {
        if (message == "IconGray") IconGray();
        else if (message == "IconNormal") IconNormal();
        else return false;
        // Reached only by the two known messages; others have returned false.
        return true;
    }

    private void Paint(Color color)
    {
        if (Object.Get<Sprite>() is { } sprite) sprite.Color = color;
    }
}
