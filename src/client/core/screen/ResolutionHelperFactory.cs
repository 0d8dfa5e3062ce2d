/*
 * Hands out the Android layout rules: one shared per stage, or a new one.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public static class ResolutionHelperFactory
{
    public static IResolutionHelper Product => Stage.Current.One<ResolutionHelper_Android>();

    public static IResolutionHelper Create() => new ResolutionHelper_Android();
}
