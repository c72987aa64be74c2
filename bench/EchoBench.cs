/*
 * Prints two costs of a noise among a hundred boxes: finding its outline, as a ratio to casting
 * 120 plain rays, and showing it, as time per frame. For the second, FrameTime is called once
 * without noises and once with 60, and the difference divided by 60 is the price of one. Both work
 * on the boxes that Run places, so those must be there first.
 */
using System.Diagnostics;
using static Skirmora.Bench.Measure;

namespace Skirmora.Bench;

/// <summary>What a noise costs among a hundred boxes: to find where it goes, and to show it until it is over.</summary>
internal static class EchoBench
{
    private const int Rays = 120, Obstacle = 1 << (int)Layer.Obstacle;

    private static readonly EchoData shout = new() { Name = "Shout", expandSpeed = 12, lifetimeAtVoid = .8f, lifetimeAtMax = 1.2f };
    private static int found;

    public static void Run()
    {
        TestContent.Load();
        new TestScene(TestCast.Biter);
        // The fixed seed puts the boxes in the same places on each run.
        var random = new Random(1);
        for (int i = 0; i < 100; i++)
            new GameObject(new BoxCollider { size = new(1 + random.NextSingle() * 2, 2, .4f) })
            {
                Layer = (int)Layer.Obstacle,
                transform = { Position = new(random.NextSingle() * 40 - 20, .5f, random.NextSingle() * 40 - 20), Yaw = random.Next(360) },
            }.Enter();

        Compare("the way of one noise", FindWay, $"{Rays} rays alone", CastRays);

        // With 0.6 ms quiet and 1.2 ms loud, one noise costs 10 µs.
        double quiet = FrameTime(noises: 0), loud = FrameTime(noises: 60), each = (loud - quiet) / 60;
        Console.WriteLine($"one noise on its way: {each * 1000:0} µs a frame; {1000 / 60f / each:0} would fill it");
    }

    private static void FindWay() => EchoOutline.Find(default, shout);

    private static void CastRays()
    {
        for (int i = 0; i < Rays; i++)
            if (Physics.Raycast(default, Space.Heading(i * 360f / Rays), shout.Reach, Obstacle)) found++;
    }

    /// <summary>The best of many, in milliseconds, while they run out.</summary>
    private static double FrameTime(int noises)
    {
        double best = double.MaxValue;
        for (int round = 0; round < 20; round++)
        {
            for (int i = 0; i < noises; i++)
                GameEvent.Broadcast(new IngameEchoGenerationReceive("", shout, new(i % 10 * 3 - 15, 0, i / 10 * 4 - 12)));
            // The noises get 0.4 s to spread, the next 0.4 s (24 frames) are timed, and 1.5 s more
            // outlast the 1.2 s of lifetimeAtMax, so rounds don't pile up.
            Loop.Step(.4f);
            long start = Stopwatch.GetTimestamp();
            Loop.Step(.4f);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds / 24);
            Loop.Step(1.5f);
        }
        return best;
    }
}
