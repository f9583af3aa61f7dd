/*
 * Moves a transform along way points at an even speed, before easing. When the delay is over, the
 * tween builds a Route from where the target then is; the Route measures its length piece by
 * piece. Each step turns the share into a length, looks up the piece that it falls in, sets the
 * position and then, if the options ask for it, the rotation.
 */
#include "engine/tween/TweenPath.h"

#include "engine/scene/Transform.h"

namespace engine {

namespace {

// A path through points, with its length up to each of many places on it.
class Route {
 public:
  Route() = default;
  Route(const Vector3& start, const std::vector<Vector3>& points, const PathOptions& options)
      : mPoints{start}, mCurved(options.curved), mClosed(options.closed) {
    constexpr int kMostPieces = 100;
    // A point equal to the one before would make a leg without length, so it is dropped.
    for (const Vector3& point : points)
      if (point != mPoints.back()) mPoints.push_back(point);
    // A closed path ends with its start once more. A lone point is doubled, so there is at least
    // one leg, as Point and AtPiece require.
    if ((mClosed && mPoints.back() != start) || mPoints.size() == 1) mPoints.push_back(start);
    mPieces = mCurved ? std::clamp(options.resolution, 1, kMostPieces) : 1;
    // Entry i is the length up to piece i: 3 legs of 10 pieces make 31 entries.
    mLengths.push_back(0);
    for (int piece = 1; piece <= Legs() * mPieces; ++piece)
      mLengths.push_back(mLengths.back() + glm::distance(AtPiece(float(piece - 1)), AtPiece(float(piece))));
  }

  Vector3 At(float share) const {
    float length = share * mLengths.back();
    // Also covers a path without length and a NaN share. An ease that overshoots stops at the
    // ends.
    if (!(length < mLengths.back())) return mPoints.back();
    if (length <= 0) return mPoints.front();
    // The length lies strictly between the first and last entries, so both neighbours exist and
    // differ. With lengths 0, 2, 6 a length of 3 finds entry 2, and 2 - 3/4 gives piece 1.25.
    auto after = std::ranges::upper_bound(mLengths, length);
    return AtPiece(float(after - mLengths.begin()) - (*after - length) / (*after - after[-1]));
  }

 private:
  int Legs() const { return int(mPoints.size()) - 1; }

  // Beyond its ends a path comes round, or goes straight on.
  Vector3 Point(int index) const {
    // The last point of a closed path equals the first, so the neighbour is the one before it. An
    // open path gets its second point mirrored in the first.
    if (index < 0) return mClosed ? mPoints[Legs() - 1] : 2.0f * mPoints[0] - mPoints[1];
    if (index > Legs()) return mClosed ? mPoints[1] : 2.0f * mPoints[Legs()] - mPoints[Legs() - 1];
    return mPoints[index];
  }

  Vector3 AtPiece(float piece) const {
    // The very end belongs to the last leg: with 2 legs of 10 pieces, piece 20 is leg 1 at t = 1.
    int leg = std::min(int(piece) / mPieces, Legs() - 1);
    float t = piece / float(mPieces) - float(leg);
    Vector3 a = Point(leg - 1), b = Point(leg), c = Point(leg + 1), d = Point(leg + 2);
    if (!mCurved) return glm::mix(b, c, t);
    return 0.5f * (2.0f * b + (c - a) * t + (2.0f * a - 5.0f * b + 4.0f * c - d) * t * t +
                   (3.0f * b - a - 3.0f * c + d) * t * t * t);  // Catmull-Rom
  }

  std::vector<Vector3> mPoints;
  std::vector<float> mLengths;
  int mPieces = 1;
  bool mCurved = true, mClosed = false;
};

// A zero vector means that the rotation is left as it is.
Vector3 ViewDirection(const Transform& target, const Route& route, float share, const PathOptions& options) {
  constexpr float kLookAhead = 0.01f;
  switch (options.orientation) {
    case PathOptions::Orientation::AlongPath: {
      // At stops at the ends, so there the difference spans one side only, but still points along
      // the path.
      Vector3 along = route.At(share + kLookAhead) - route.At(share - kLookAhead);
      return options.local && target.Parent() ? target.Parent()->Rotation() * along : along;
    }
    case PathOptions::Orientation::AtObject:
      return options.lookAt ? options.lookAt->Position() - target.Position() : Vector3(0);
    case PathOptions::Orientation::AtPosition:
      return options.lookAtPosition - target.Position();
    default:
      return Vector3(0);
  }
}

}  // namespace

Tween& Tweens::Path(Transform& target, const std::vector<Vector3>& points, float seconds,
                    const PathOptions& options) {
  return Start(
      target, seconds,
      [&target, points, options] {
        return Route(options.local ? target.LocalPosition() : target.Position(), points, options);
      },
      [&target, options](const Route& route, float share) {
        options.local ? target.SetLocalPosition(route.At(share)) : target.SetPosition(route.At(share));
        // After the move, since looking at something starts from the target's new position.
        Vector3 direction = ViewDirection(target, route, share, options);
        if (direction != Vector3(0)) target.SetRotation(LookAlong(direction));
      });
}

Tween& TweenPath::Play() {
  // In the order of PathOptions' fields. It is a copy, so later changes to the component count
  // from the next Play.
  PathOptions options{curved, resolution, closed, local, orientation, lookAt, lookAtPosition};
  return Tweens::Path(GetTransform(), wayPoints, duration, options).SetEase(ease, easeCurve);
}

}  // namespace engine
