/*
 * Makes a new view on each call, with a special one for story cards.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Chooses how a step is shown.</summary>
public sealed class StepViewFactory
{
    public static StepViewFactory getInstance() => Stage.Current.One<StepViewFactory>();

    /// <summary>
    /// A null step matches no type, so it gets the plain view.
    /// </summary>
    public FTEStepView creatStepView(StepVO? stepVO) => stepVO?.type == FTEConstant.StepType.ST_StoryCard ? new FTEStoryCardStepView() : new FTEStepView();
}
