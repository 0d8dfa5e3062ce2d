/*
 * Holds the steps parsed from stageX, read once and then shared.
 */
namespace Highmarch.Client;

public static class FteStage_X
{
    public static readonly HashObject m_FTE_Steps = StageFile.Read("stageX");
}
