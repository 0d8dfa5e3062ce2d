/*
 * Adds no members to HorizontalTransition, only a separate, sealed type.
 */
namespace Highmarch.Client;

public sealed class NewHorizontalTransition : HorizontalTransition;
