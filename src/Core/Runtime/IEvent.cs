/*
 * The contract of an emitter whose listeners take a plain array; QVEvent implements it and adds
 * typed messages.
 */
namespace TamselCore;

public interface IEvent
{
    void AddEvent(Enum key, EventCallBack listener);

    void RemoveEvent(Enum key, EventCallBack listener);

    void RemoveEvent(Enum key);

    void RemoveEvent();

    void DispatchEvent(Enum key, params object[] args);

    bool ContainedEvent(Enum key);

    bool ContainedEvent(Enum key, EventCallBack listener);
}
