namespace Ostrel;

/// <summary>Any message bus.</summary>
public interface IMediator;

/// <summary>The bus of one family of messages; <typeparamref name="TService"/> marks the family. A message reaches the
/// handlers of exactly its type before <see cref="Raise"/> returns, on the caller's thread.</summary>
public interface IMediator<TService> : IMediator
{
    /// <summary>A handler that subscribes twice is called twice.</summary>
    void Subscribe<T>(Action<T> handler) where T : TService;

    /// <summary>Takes the handler's latest subscription back.</summary>
    void Unsubscribe<T>(Action<T> handler) where T : TService;

    /// <summary>Subscribes every method of the interface that takes one message of this family, for good.</summary>
    void SubscribeFrom<TInterface>(TInterface instance) where TInterface : class;

    void Raise<T>(T message) where T : TService;
}
