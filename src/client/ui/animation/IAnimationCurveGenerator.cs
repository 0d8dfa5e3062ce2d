/*
 * Lets a class supply an AnimationCurveInfo when its caller asks.
 */
namespace Highmarch.Client;

public interface IAnimationCurveGenerator
{
    AnimationCurveInfo Generate();
}
