using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Skirmora.Engine;

/// <summary>Tells both objects when a collider enters a trigger volume, stays in it and leaves it.</summary>
public static class Contacts
{
    private static readonly int[] meetings = [.. Enumerable.Repeat(~0, 32)];
    private static readonly List<(float part, Contact contact)> onTheWay = [];

    /// <summary>Who was told of whom. Sorted, so that events come in the same order in every run.</summary>
    private static List<Contact> inside = [], before = [];

    private enum Event { Enter, Stay, Exit }

    /// <summary>
    /// From now on the layer meets those of the mask only; everybody meets everybody at first. Classes say so when they are first used,
    /// which may be in a scene that is built beside the game.
    /// </summary>
    public static void Limit(int layer, int layerMask)
    {
        meetings[layer] = layerMask;
        for (int other = 0; other < meetings.Length; other++)
            if ((layerMask & 1 << other) != 0) Interlocked.Or(ref meetings[other], 1 << layer);
            else Interlocked.And(ref meetings[other], ~(1 << layer));
    }

    internal static void Step()
    {
        (inside, before) = (before, inside);
        inside.Clear();
        foreach (Collider it in Physics.Colliders)
            if (it.isTrigger) FindInside(it);
        inside.Sort();

        // Who walks from one bush into the next has left the first one when the second one hears of it.
        foreach (Contact it in before)
            if (inside.BinarySearch(it) is < 0 and var place)
                if (IsStillTouching(it)) inside.Insert(~place, it);
                else Tell(it, Event.Exit);

        for (int i = 0; i < inside.Count; i++)
        {
            Contact it = inside[i];
            bool isNew = before.BinarySearch(it) < 0;
            if (it.IsLive) Tell(it, isNew ? Event.Enter : Event.Stay);
            else if (isNew) inside.RemoveAt(i--);
        }
    }

    private static void FindInside(Collider trigger)
    {
        foreach (IDynamicTreeProxy proxy in Physics.Near(trigger.Hull.Bounds))
        {
            var other = (Hull)proxy;
            if (DoMeet(trigger, other.Collider, out Contact contact) && contact.Trigger == trigger
                && trigger.Hull.Overlaps(other)) inside.Add(contact);
        }
    }

    /// <summary>A body may end its step right at the surface. It has entered once, and not again with the next step.</summary>
    private static bool IsStillTouching(Contact it) =>
        it.IsLive && DoMeet(it.Trigger, it.Other, out _) && it.Trigger.Hull.Touches(it.Other.Hull);

    /// <summary>
    /// Moves a collider's object by a step of any length, and stops at each thing on its way to tell of it, the nearest
    /// first. So nothing is jumped over, and what hits a wall never reaches the victim behind it.
    /// </summary>
    internal static void Move(Collider it, Vector3 way)
    {
        JVector step = way.ToJitter();
        JBoundingBox swept = it.Hull.Bounds;
        swept = new(JVector.Min(swept.Min, swept.Min + step), JVector.Max(swept.Max, swept.Max + step));

        onTheWay.Clear();
        foreach (IDynamicTreeProxy proxy in Physics.Near(swept))
            if (DoMeet(it, ((Hull)proxy).Collider, out Contact contact) && inside.BinarySearch(contact) < 0
                && it.Hull.Meets((Hull)proxy, step, out float part)) onTheWay.Add((part, contact));
        onTheWay.Sort();

        Vector3 start = it.transform.Position;
        foreach ((float part, Contact contact) in onTheWay)
        {
            if (!contact.IsLive) continue; // switched off by what came before it
            it.transform.Position = start + way * part;
            inside.Insert(~inside.BinarySearch(contact), contact);
            Tell(contact, Event.Enter);
            if (!it.IsLive || it.gameObject.IsLeaving) return;
        }
        it.transform.Position = start + way;
    }

    private static bool DoMeet(Collider a, Collider b, out Contact contact)
    {
        contact = a.isTrigger && (!b.isTrigger || a.InstanceID < b.InstanceID) ? new(a, b) : new(b, a);
        return (a.isTrigger || b.isTrigger) && a.gameObject != b.gameObject
            && b.gameObject.IsOn(meetings[a.gameObject.Layer]);
    }

    private static void Tell(Contact it, Event what)
    {
        Tell(it.Trigger.gameObject, it.Other, what);
        Tell(it.Other.gameObject, it.Trigger, what);
    }

    private static void Tell(GameObject listener, Collider other, Event what)
    {
        for (int i = 0; i < listener.Components.Count; i++)
            if (listener.Components[i] is { IsLive: true } component)
                try
                {
                    if (what == Event.Enter) component.OnTriggerEnter(other);
                    else if (what == Event.Stay) component.OnTriggerStay(other);
                    else component.OnTriggerExit(other);
                }
                catch (Exception error) { Log.Exception(error, component); }
    }

    private readonly record struct Contact(Collider Trigger, Collider Other) : IComparable<Contact>
    {
        public bool IsLive => Trigger.IsLive && Other.IsLive;

        public int CompareTo(Contact other) => Trigger == other.Trigger
            ? Other.InstanceID.CompareTo(other.Other.InstanceID)
            : Trigger.InstanceID.CompareTo(other.Trigger.InstanceID);
    }
}
