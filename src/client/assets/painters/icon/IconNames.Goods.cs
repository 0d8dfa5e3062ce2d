namespace Highmarch.Client;

internal static partial class IconNames
{
    /// <summary>Goods that show what they are called. What lasts longer has the nobler ground.</summary>
    const string Trades = """
        i351 ham tile green
        i352 ham tile blue
        i353 ham tile violet
        i355 lute tile rose
        i361 sword tile brown
        i362 lance tile red
        i363 book tile gold
        i101 coins tile blue
        i102 house tile violet
        i103 quill tile green
        i111 plough tile blue
        i112 cart tile violet
        i113 spade tile green
        i121 axe tile blue
        i122 saw tile violet
        i123 logs tile green
        i131 hammer tile blue
        i132 stones tile violet
        i133 chisel tile green
        i141 pick tile blue
        i142 ore tile violet
        i143 lantern tile green
        i144 sieve tile blue
        i145 sieve tile violet
        i146 furnace tile blue
        i147 furnace tile violet
        i148 basket tile blue
        i149 cart tile brown
        i261 whetstone tile red
        i262 grindstone tile violet
        i263 sword tile violet
        i264 swords tile sky
        i265 drum tile red
        i272 shield tile violet
        i273 redshield tile violet
        i274 redshield tile sky
        i275 lute tile blue
        i301 shield tile red
        i521 horn tile green
        i901 dove tile sky
        i903 dove tile blue
        i904 dove tile violet
        i905 dove tile gold
        i2411 brush tile rose
        i47201 leafframe tile sand
        i47202 riverframe tile sand
        i47203 amethystframe tile sand
        i47204 rubyframe tile sand
        i47205 amberframe tile sand
        i47301-47305 scroll tile gold
        i2421 paint tile violet
        i3001 key tile brown
        i3002 key tile blue
        i3003 key tile gold
        i3111 chest tile green
        i3112 chest tile sky
        i3113 chest tile brown
        i3290 horn tile teal
        i3291 shield tile teal
        i3292 lute tile teal
        i3293 people tile teal
        i3294 people tile violet
        i3295 doghead tile teal
        i3296 herbs tile teal
        i3297 lance tile teal
        i3298 globe tile gold
        i3299 cart tile teal
        i3301 herbs tile green
        i3302 herbs tile violet
        i3401 cauldron tile brown
        i3402 cauldron tile violet
        i3511 crystals tile sky
        i3512 crystals tile teal
        i3513 crystals tile gold
        i3520 horseshoe tile green
        i21100 ham tile sky
        i21102 rider tile sky
        i21103 map tile sky
        """;
}
