/*
 * Holds the steps parsed from stage2, read once and then shared.
 */
namespace Highmarch.Client;

public static class FteStage2
{
    public static readonly HashObject m_FTE_Steps = StageFile.Read("stage2");
}
