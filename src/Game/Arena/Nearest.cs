namespace Skirmora.Game;

/// <summary>Keeps the nearest of those that it is offered. It allocates nothing, because bots ask all the time.</summary>
public struct Nearest<T>(Vector3 to) where T : class
{
    private float least = float.PositiveInfinity;

    public T? Found { get; private set; }

    public void Offer(T it, Vector3 place)
    {
        float distance = Vector3.DistanceSquared(to, place);
        if (distance <= least) (Found, least) = (it, distance);
    }
}
