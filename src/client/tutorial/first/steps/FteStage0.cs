/*
 * Holds the steps parsed from stage0, read once and then shared.
 */
namespace Highmarch.Client;

public static class FteStage0
{
    public static readonly HashObject m_FTE_Steps = StageFile.Read("stage0");
}
