/*
 * Holds the steps parsed from stage1, read once and then shared.
 */
namespace Highmarch.Client;

public static class FteStage1
{
    public static readonly HashObject m_FTE_Steps = StageFile.Read("stage1");
}
