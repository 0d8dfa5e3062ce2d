/*
 * Checks when Reminders says the next one is due, in milliseconds, and which one it hands out.
 */
namespace Highmarch.Engine.Tests;

public sealed class ReminderTests
{
    [Fact]
    public void EachIsToldWhenItIsDueAndTheLastOfThoseThatWereMissed()
    {
        var reminders = new Reminders();
        reminders.Set([new(30, "third"), new(-5, "past"), new(10, "first"), new(10.5, "second")], 100);
        Assert.Equal((10_000, null), (reminders.Wait(100), reminders.Take(109.9)));
        // Set at 100, they fall due at 110, 110.5 and 130. At 111 two are due and only the later
        // is told.
        Assert.Equal(("second", 19_000, "third"), (reminders.Take(111), reminders.Wait(111), reminders.Take(131)));
        Assert.Equal((-1, null), (reminders.Wait(200), reminders.Take(200)));
        reminders.Set([new(3 * 3600, "after the night")], 100);
        Assert.Equal(30_000, reminders.Wait(100));          // the machine may sleep meanwhile, and no clock of events runs on
    }
}
