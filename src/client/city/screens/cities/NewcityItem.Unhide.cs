using Highmarch.Engine;

namespace Highmarch.Client;

// The sign of a city whose troops have just come out of hiding, and how it can glow.
public sealed partial class NewcityItem
{
    /// <summary>How the sign glows.</summary>
    public sealed class UnhideAnimationConfig
    {
        public int loopCount;
        public float duration, from, to;
        public string shaderName = nameof(MaterialLook.Plain), paramName = "";
    }

    public UnhideAnimationConfig unhideAnimationConfig = new();
    private Material? defenseStatusMaterial;

    /// <summary>The player has just led this city's troops out of hiding.</summary>
    [Live] public bool UnhideAnimationFlag { get; set; }

    [Live]
    public float UnhideAnimationGammaFactor
    {
        get;
        set
        {
            field = value;
            defenseStatusMaterial?.Amount = value;
        }
    }

    private void PrepareUnhideAnimation() =>
        defenseStatusMaterial = new() { Look = Enum.TryParse<MaterialLook>(unhideAnimationConfig.shaderName, out var look) ? look : MaterialLook.Plain };

    public void StartUnhideAnimation() { }
    public void StopUnhideAnimation() { }
    public void OnPushOver() { }
}
