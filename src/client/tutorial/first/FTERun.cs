using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the first tutorial remembers beyond a restart within the program.</summary>
internal sealed class FTERun : IKept
{
    /// <summary>Which of the ways through the tutorial this player goes.</summary>
    public int Version;
    /// <summary>How dark the mask of the last step was when it changed last.</summary>
    public float MaskAlpha = 0.5f;
    /// <summary>Whether the tutorial begins at a step of the tester's choice.</summary>
    public bool debugStep, cache_debugStep;
    public int FTE_INIT_STEP = FTEConstant.Step.FTE_FIRST_STEP, cache_FTE_INIT_STEP = FTEConstant.Step.FTE_FIRST_STEP;

    public static FTERun Current => Stage.Current.One<FTERun>();
}
