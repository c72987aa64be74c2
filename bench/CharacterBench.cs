/*
 * Walks a grid of bots to random places, a new one each simulated second, first for 20 unmeasured
 * seconds to get past start-up costs, then for 60 measured ones, and prints time and allocated
 * bytes per frame.
 */
using System.Diagnostics;

namespace Skirmora.Bench;

/// <summary>Two dozen characters walk about an arena, all of them this client's to move.</summary>
internal static class CharacterBench
{
    private const int Count = 24;

    public static void Run()
    {
        TestContent.Load();
        var scene = new TestScene();
        // Six to a row and 5 apart: bot 0 stands at (-12, 0, -8), bot 23 at (13, 0, 7).
        for (int i = 0; i < Count; i++)
            scene.SpawnBot(i % 2 == 0 ? TestCast.Slugger : TestCast.Biter, at: new(i % 6 * 5 - 12, 0, i / 6 * 5 - 8));
        scene.Step(1);
        foreach (CharacterControl it in Manager_Game.I.Characters.All) it.Components.Animator.Speed = 1;

        Walk(seconds: 20);
        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        Walk(seconds: 60);
        // Sixty seconds at 60 frames a second make the 3600 frames divided by here.
        Console.WriteLine(
            $"{Count} characters: {Stopwatch.GetElapsedTime(start).TotalMilliseconds / 3600:0.000} ms a frame,"
            + $" {(GC.GetAllocatedBytesForCurrentThread() - bytes) / 3600} bytes");

        void Walk(int seconds)
        {
            for (; seconds > 0; seconds--)
            {
                foreach (CharacterControl it in Manager_Game.I.Characters.All)
                    it.Components.NavMesh.Agent.SetDestination(RandomUtility.Range(new Vector3(-18, 0, -18), new(18, 0, 18)));
                scene.Step(1);
            }
        }
    }
}
