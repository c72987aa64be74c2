namespace Quillmark;

/// <summary>Counts as the same thing as everybody with an equal ID.</summary>
public interface IIdentity<T> where T : IEquatable<T>
{
    T ID { get; }
}

public interface IIntegerIdentity : IIdentity<int>;

public interface IStringIdentity : IIdentity<string>;

public interface IGuidIdentity : IIdentity<Guid>;

public static class IIdentityExtensions
{
    /// <summary>Nothing is the same as nobody, not even another nobody.</summary>
    public static bool Is<T>(this IIdentity<T>? identity, IIdentity<T>? other) where T : IEquatable<T> =>
        identity is not null && other is not null && identity.ID.Equals(other.ID);
}
