using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The light of an elevation runs for a second, bursts, and tells once that it has ended.</summary>
public sealed class ElevateLightTests : MenuTest
{
    [Fact]
    public void ItEndsOnceAtTheHerosLevel()
    {
        var light = Stage.Objects.Make("parts/ElevateLight")!.Get<ElevateLight>()!;
        light.Init();
        var ends = 0;
        light.StartElevateLightAnim(() => ends++);
        Run(0.5f);
        Assert.True(light.IsRunning && light.elevateLightPoint.visible && light.elevateLightPoint.rect.Center.Y < light.rect.Y + 10);      // it is over his head
        Run(0.6f);
        Assert.True(light.IsRunning && light.animLabel.visible && light.animLabel.rect.Center.Y > light.rect.Bottom - 30);
        Run(1);
        Assert.Equal((1, false), (ends, light.IsRunning));
        light.StartElevateLightAnim(() => ends++);
        light.Stop();                                                               // the screen has closed
        Run(2);
        Assert.Equal(1, ends);

        void Run(float seconds)
        {
            for (var left = seconds; left > 0; left -= 0.02f)
            {
                Stage.Step(0.02f);
                light.Update();
                Stage.Gui!.Repaint(default, light.Draw);
            }
        }
    }
}
