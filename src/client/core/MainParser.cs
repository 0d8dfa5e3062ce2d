/*
 * Adds two static members to JSONParse, both returning the one parser that the current stage
 * holds.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public static class MainParser
{
    extension(JSONParse)
    {
        /// <summary>The parser of the main thread.</summary>
        public static JSONParse instance => Stage.Current.One<JSONParse>();

        public static JSONParse defaultInst() => Stage.Current.One<JSONParse>();
    }
}
