using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>What a developer sees of an arena: where one can walk, and how far one can see from the middle.</summary>
internal static class GroundPlan
{
    public static readonly Template Template = new("arenas/Plaza-ground", () => new(
        Plaza.Scenery(), Cameras.Above(default), new GameObject(new Sight()),
        new GameObject(new MeshRenderer { mesh = new([], []), materials = [Material.Plain], isSeeThrough = true }, new NavMeshRenderer())
        {
            transform = { LocalPosition = new(0, .04f, 0) },
        }));

    private sealed class Sight : Component
    {
        private const int Rays = 72;
        private static readonly Vector3 eye = new(0, 1, 0);

        protected override void OnStart()
        {
            Application.IsDebugBuild = true;
            GameSceneFloor.BuildNavigation();
        }

        protected override void OnFrame()
        {
            for (int i = 0; i < Rays; i++)
            {
                Vector3 way = Space.Heading(i * 360f / Rays);
                if (Physics.Raycast(eye, way, 12, Layer.Obstacle.ToLayerMask(), out RaycastHit hit))
                {
                    Debug.DrawLine(eye, hit.Point, Palette.Gold);
                    Debug.DrawRay(hit.Point, hit.Normal * .4f, Palette.Danger, depthTest: false);
                }
                else Debug.DrawRay(eye, way * 12, Palette.Blue);
            }
        }

        protected override void OnDestroy() => Application.IsDebugBuild = false;
    }
}
